import { act, renderHook } from "@testing-library/react";

import { keyValueStore } from "@/native/keyValueStore";

import { emptyHabits, HOME_HABITS_KEY } from "./habits";
import { useHomeHabits } from "./useHabits";

jest.mock("@/lib/account/auth", () => ({ useIdentity: () => "guest" }));

const KEY = `${HOME_HABITS_KEY}:guest`;
const STORED = { days: { "2999-01-01": { rating: 4 } } };

const stored = async () => JSON.parse((await keyValueStore.getItem(KEY)) ?? "null");

test("a log that can't be read at first is neither shown as empty nor written over", async () => {
  jest.useFakeTimers();
  await keyValueStore.setItem(KEY, JSON.stringify(STORED));
  const busy = new Error("busy");
  jest.spyOn(keyValueStore, "getItem").mockRejectedValueOnce(busy).mockRejectedValueOnce(busy);
  const { result } = renderHook(useHomeHabits);
  await act(async () => undefined);
  const saved = await act(() => result.current.update("2999-01-02", (day) => ({ ...day, rating: 2 })));
  expect([saved, result.current.log]).toEqual([false, null]);

  await act(() => jest.advanceTimersByTimeAsync(5_000));
  expect(result.current.log).toEqual(STORED);
  await act(() => result.current.update("2999-01-02", (day) => ({ ...day, rating: 2 })));
  expect(await stored()).toEqual({ days: { ...STORED.days, "2999-01-02": { rating: 2 } } });
  jest.useRealTimers();
});

test("an edit shows on every screen at once, and one that changes nothing isn't saved", async () => {
  const screens = [renderHook(useHomeHabits), renderHook(useHomeHabits)];
  await act(async () => undefined);
  await act(() => screens[0]!.result.current.updateLog(emptyHabits));
  expect(screens[1]!.result.current.log).toEqual(emptyHabits());

  const save = jest.spyOn(keyValueStore, "setItem").mockClear();
  await act(() => screens[0]!.result.current.updateLog((log) => log));
  expect(save).not.toHaveBeenCalled();
});

test("a check-in that can't be saved stays, and goes with the next save", async () => {
  const { result } = renderHook(useHomeHabits);
  await act(async () => undefined);
  jest.spyOn(keyValueStore, "setItem").mockRejectedValueOnce(new Error("full"));
  await act(() => result.current.update("2999-02-01", () => ({ rating: 5 })));
  await act(() => result.current.update("2999-02-02", () => ({ rating: 1 })));
  expect((await stored()).days).toMatchObject({ "2999-02-01": { rating: 5 }, "2999-02-02": { rating: 1 } });
});
