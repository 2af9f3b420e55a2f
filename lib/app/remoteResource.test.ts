import { act, renderHook } from "@testing-library/react";

import { ApiError } from "./appError";
import { useRemoteResource } from "./remoteResource";
import { useScreenResource } from "./screenResource";

const mockConnectivity = { online: true, active: true, revision: 0 };
const mockInvalidateSession = jest.fn();
const mockSession = { token: "t1", user: { id: "mina" } };
const mockScreen = { focused: true };
jest.mock("expo-router", () => ({ useIsFocused: () => mockScreen.focused }));
jest.mock("./connectivity", () => ({ useConnectivity: () => mockConnectivity }));
jest.mock("@/lib/account/auth", () => ({
  useAuth: () => ({ ready: true, session: mockSession, invalidateSession: mockInvalidateSession }),
}));

/** A resource whose requests the test answers, and the signals they got. */
function resource() {
  const requests: { signal: AbortSignal; resolve(value: string): void; reject(failure: unknown): void }[] = [];
  const fetch = (_token: string, signal: AbortSignal) =>
    new Promise<string>((resolve, reject) => requests.push({ signal, resolve, reject }));
  const hook = renderHook(({ key }) => useRemoteResource({ key, fetch }), { initialProps: { key: "a" } });
  const shown = () => {
    const { data, error, loading } = hook.result.current;
    return { data, error, loading };
  };
  return { ...hook, requests, shown, last: () => requests[requests.length - 1]! };
}

const nextTurn = () => act(async () => undefined);

beforeEach(() => {
  Object.assign(mockConnectivity, { online: true, active: true, revision: 0 });
  mockSession.token = "t1";
});

test("an answer for another key never shows", async () => {
  const { rerender, requests, shown, last } = resource();
  await nextTurn();
  const slow = last();
  rerender({ key: "b" });
  expect(shown()).toEqual({ data: null, error: null, loading: true });
  await nextTurn();
  expect(slow.signal.aborted).toBe(true);
  await act(async () => slow.resolve("of a"));
  expect(shown().data).toBeNull();
  await act(async () => last().resolve("of b"));
  expect(shown()).toEqual({ data: "of b", error: null, loading: false });
  expect(requests).toHaveLength(2);
});

test.each([
  ["key", "b", "t1"],
  ["account", "a", "t2"],
])(
  "nothing that was loaded shows after a change of %s, not even when the next load fails",
  async (_what, key, token) => {
    const { rerender, shown, last } = resource();
    await nextTurn();
    await act(async () => last().resolve("of the last one"));
    mockSession.token = token;
    rerender({ key });
    expect(shown().data).toBeNull();
    await nextTurn();
    expect(shown().data).toBeNull();
    await act(async () => last().reject(new Error("offline")));
    expect(shown()).toEqual({ data: null, error: "networkError", loading: false });
  },
);

test("a screen's resource polls while it has focus, and rests while it hasn't", async () => {
  jest.useFakeTimers();
  const fetch = jest.fn(async () => "board");
  const { result, rerender } = renderHook(() => useScreenResource({ key: "a", fetch, pollMs: 1_000 }));
  const loadsAfter = async (focused: boolean, ms: number) => {
    mockScreen.focused = focused;
    rerender();
    await nextTurn();
    await act(() => jest.advanceTimersByTimeAsync(ms));
    return fetch.mock.calls.length;
  };
  expect([await loadsAfter(true, 1_000), await loadsAfter(false, 5_000), await loadsAfter(true, 0)]).toEqual([2, 2, 3]);
  expect(result.current.data).toBe("board");
  jest.useRealTimers();
});

test("data stays while it is read again, fails or the device is offline", async () => {
  const { result, rerender, shown, last } = resource();
  await nextTurn();
  await act(async () => last().resolve("first"));
  act(() => result.current.refresh());
  await nextTurn();
  expect(shown()).toEqual({ data: "first", error: null, loading: true });
  await act(async () => last().reject(new ApiError(401)));
  expect(shown()).toEqual({ data: "first", error: "sessionExpired", loading: false });
  expect(mockInvalidateSession.mock.calls).toEqual([["t1"]]);

  mockConnectivity.online = false;
  rerender({ key: "a" });
  expect(shown()).toEqual({ data: "first", error: "networkError", loading: false });
  Object.assign(mockConnectivity, { online: true, revision: 1 });
  rerender({ key: "a" });
  await nextTurn();
  await act(async () => last().resolve("second"));
  expect(shown().data).toBe("second");
});

test("a value that is put in place wins over the request on its way", async () => {
  const { result, shown, last } = resource();
  await nextTurn();
  act(() => result.current.setData("claimed"));
  await act(async () => last().resolve("older"));
  expect(shown()).toEqual({ data: "claimed", error: null, loading: false });
  act(() => result.current.setData((held) => `${held}, paid`));
  expect(shown().data).toBe("claimed, paid");
});
