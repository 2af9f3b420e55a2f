import { act, renderHook } from "@testing-library/react";

import { fetchMyDorm, postDormReady, sendDormPresence } from "./api";
import { MyDormStore, rememberMyDorm } from "./myDormStore";
import { postDormPresence, withdrawDormPresence } from "./presence";
import { readDorm } from "./readers";
import type { Dorm } from "./types";
import { useMyDorm } from "./useDorm";

const mockConnectivity = { online: true, active: true, revision: 0 };
const mockAuth = { ready: true, session: { token: "token", user: { id: "mina" } }, invalidateSession: jest.fn() };
jest.mock("expo-router", () => ({ useIsFocused: () => true }));
jest.mock("@/lib/app/connectivity", () => ({ useConnectivity: () => mockConnectivity }));
jest.mock("@/lib/account/auth", () => ({ useAuth: () => mockAuth, useIdentity: () => "mina" }));
jest.mock("./api", () => ({ fetchMyDorm: jest.fn(), postDormReady: jest.fn(), sendDormPresence: jest.fn() }));

const pass = (ms = 0) => act(() => jest.advanceTimersByTimeAsync(ms));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test("the stored dorm stays until the server has really said that there is none", async () => {
  const dorm = readDorm({ id: "d", members: [], cheers: [], season: {}, you: {} });
  await rememberMyDorm("mina", dorm);
  jest.mocked(fetchMyDorm).mockReturnValue(new Promise<Dorm | null>(() => undefined));
  const { result, rerender } = renderHook(useMyDorm);
  await pass();
  mockConnectivity.active = false;
  rerender();
  await pass();
  expect([result.current.data, MyDormStore.snapshot("mina").value]).toEqual([dorm, dorm]);

  jest.mocked(fetchMyDorm).mockResolvedValue(null);
  mockConnectivity.active = true;
  rerender();
  await pass();
  expect([result.current.data, result.current.waiting, await MyDormStore.load("mina")]).toEqual([null, false, null]);
});

test("a dorm that was left elsewhere after the last answer doesn't come back", async () => {
  const dorm = readDorm({ id: "d", members: [], cheers: [], season: {}, you: {} });
  jest.mocked(fetchMyDorm).mockResolvedValue(dorm);
  const { result } = renderHook(useMyDorm);
  await pass();
  expect(result.current.data).toEqual(dorm);
  await act(() => rememberMyDorm("mina", null));
  expect(result.current.data).toBeNull();
});

test("a stored 'none' doesn't say that there is no dorm once the server can't be asked", async () => {
  await rememberMyDorm("mina", null);
  jest.mocked(fetchMyDorm).mockRejectedValue(new TypeError("Network request failed"));
  const { result } = renderHook(useMyDorm);
  expect(result.current).toMatchObject({ data: null, known: true });
  await pass();
  expect(result.current).toMatchObject({ data: null, known: false, error: "dmxErrNetwork" });
});

test("a recording's presence is tried four times, however often it is reported", async () => {
  const start = Date.now();
  const tries: number[] = [];
  jest.mocked(sendDormPresence).mockImplementation(() => {
    tries.push((Date.now() - start) / 1000);
    return Promise.reject(new Error("offline"));
  });
  postDormPresence("token", "night", "2026-03-04T22:00:00Z");
  postDormPresence("token", "night", "2026-03-04T22:00:00Z");
  await pass(3_600_000);
  expect(tries).toEqual([0, 15, 75, 375]);
});

test("a night that is too short to keep gets its sleeper out of bed for good", async () => {
  jest.mocked(sendDormPresence).mockClear().mockRejectedValue(new Error("offline"));
  jest.mocked(postDormReady).mockResolvedValue(undefined);
  postDormPresence("token", "short", "2026-03-04T22:00:00Z");
  await pass(15_000);
  withdrawDormPresence("token", "short");
  await pass(3_600_000);
  expect(sendDormPresence).toHaveBeenCalledTimes(2);
  expect(postDormReady).toHaveBeenCalledWith("token", false);
});
