import { renderHook } from "@testing-library/react";

import { open } from "./navigation";
import { signInAndReturn, useWayBack } from "./wayBack";

const TARGET = { pathname: "/dorm/join", params: { code: "ABCD2345" } } as const;
const forget = jest.fn();
let mockScreen = "dorm";

jest.mock("expo-router", () => ({ useSegments: () => [mockScreen] }));
jest.mock("./navigation", () => ({ open: jest.fn() }));

/** Walks over screens, each as a guest or signed in, and says what was opened on the way. */
function walk(...steps: [screen: string, signedIn?: boolean][]) {
  mockScreen = "dorm";
  const { rerender } = renderHook(({ signedIn }) => useWayBack(true, signedIn), { initialProps: { signedIn: false } });
  signInAndReturn(TARGET, forget);
  jest.mocked(open).mockClear();
  for (const [screen, signedIn = false] of steps) {
    mockScreen = screen;
    rerender({ signedIn });
  }
  return jest.mocked(open).mock.calls.flat();
}

test("signing in leads back to where it was asked for, once; turning back gives it up", () => {
  expect(walk(["login"], ["language"], ["login"], ["(tabs)", true], ["dorm", true], ["(tabs)", true])).toEqual([
    TARGET,
  ]);
  expect(forget).toHaveBeenCalledTimes(1);

  expect(walk(["login"], ["dorm"], ["(tabs)"], ["(tabs)", true])).toEqual([]);
  expect(forget).toHaveBeenCalledTimes(2);
});
