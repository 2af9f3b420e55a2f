import { renderHook } from "@testing-library/react";

import { open } from "./navigation";
import { returnAfterSignIn, signInAndReturn, useWayBack } from "./wayBack";

const TARGET = { pathname: "/dorm/join", params: { code: "ABCD2345" } } as const;
const EDITOR = "/recipe-editor?id=7";
let mockScreen = "dorm";

jest.mock("expo-router", () => ({ useSegments: () => [mockScreen], useGlobalSearchParams: () => ({}) }));
jest.mock("./navigation", () => ({ open: jest.fn(), useArrived: (signedIn: boolean) => signedIn }));

/** Leaves a screen for the sign-in, walks on as a guest or signed in, and says what was opened on the way. */
function walk(from: string, leave: () => void, ...steps: (readonly [screen: string, userId?: string])[]) {
  mockScreen = from;
  const { rerender } = renderHook(({ userId }) => useWayBack(true, userId, false), {
    initialProps: { userId: null as string | null },
  });
  leave();
  jest.mocked(open).mockClear();
  for (const [screen, userId = null] of steps) {
    mockScreen = screen;
    rerender({ userId });
  }
  return jest.mocked(open).mock.calls.flat();
}

test("signing in leads back to where it was asked for, once; turning back gives it up", () => {
  const ask = () => signInAndReturn(TARGET);
  const signedIn = [
    ["(tabs)", "ada"],
    ["dorm", "ada"],
    ["(tabs)", "ada"],
  ] as const;
  expect(walk("dorm", ask, ["login"], ["language"], ["login"], ...signedIn)).toEqual([TARGET]);

  expect(walk("dorm", ask, ["login"], ["dorm"], ["(tabs)"], ["(tabs)", "ada"])).toEqual([]);
});

test("a sign-in that ended by itself leads only the same person back", () => {
  const lose = () => returnAfterSignIn(EDITOR, "ada");
  expect(
    walk("recipe-editor", lose, ["login"], ["(tabs)", "ada"], ["recipe-editor", "ada"], ["(tabs)", "ada"]),
  ).toEqual([EDITOR]);
  expect(walk("recipe-editor", lose, ["login"], ["(tabs)", "bo"], ["login"], ["(tabs)", "ada"])).toEqual([]);
});

test("an expired sign-in leads back to the screen that showed, not to a form below it, and only once in a row", () => {
  const { rerender } = renderHook(({ userId, loaded }) => useWayBack(loaded, userId, userId === null), {
    initialProps: { userId: null as string | null, loaded: false },
  });
  const show = (screen: string, userId: string | null, loaded = userId !== null) => {
    mockScreen = screen;
    rerender({ userId, loaded });
  };
  jest.mocked(open).mockClear();
  show("wellness", "ada", false);
  returnAfterSignIn(EDITOR, "ada");
  show("login", null);
  show("(tabs)", "ada");
  show("wellness", "ada");
  show("login", null);
  show("(tabs)", "ada");
  expect(jest.mocked(open).mock.calls).toEqual([[{ pathname: "/wellness", params: {} }]]);
});
