import { act, renderHook } from "@testing-library/react";

import { fetchMyDorm, sendDormPresence } from "./api";
import { MyDormStore, rememberMyDorm } from "./myDormStore";
import { postDormPresence } from "./presence";
import { readDorm } from "./readers";
import type { Dorm } from "./types";
import { useMyDorm } from "./useDorm";

const mockConnectivity = { online: true, active: true, revision: 0 };
const mockAuth = { ready: true, session: { token: "token", user: { id: "mina" } }, invalidateSession: jest.fn() };
jest.mock("expo-router", () => ({ useIsFocused: () => true }));
jest.mock("@/lib/app/connectivity", () => ({ useConnectivity: () => mockConnectivity }));
jest.mock("@/lib/account/auth", () => ({ useAuth: () => mockAuth, useIdentity: () => "mina" }));
jest.mock("./api", () => ({ fetchMyDorm: jest.fn(), sendDormPresence: jest.fn() }));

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
