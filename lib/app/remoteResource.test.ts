import { act, renderHook } from "@testing-library/react";

import { ApiError } from "./appError";
import { useRemoteResource } from "./remoteResource";

const mockConnectivity = { online: true, active: true, revision: 0 };
const mockInvalidateSession = jest.fn();
const mockSession = { token: "t1", user: { id: "mina" } };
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

beforeEach(() => Object.assign(mockConnectivity, { online: true, active: true, revision: 0 }));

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
});
