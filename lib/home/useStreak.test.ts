import { act, renderHook } from "@testing-library/react";

import { addCalendarDays, type DayKey } from "@/lib/time/dayKeys";
import { keyValueStore } from "@/native/keyValueStore";
import { testNight } from "@/testing/testNight";

import type { HomeDay } from "./homeDay";
import { useStreak } from "./useStreak";

const TODAY = "2026-03-20";
const mock = { identity: "", nights: [] as unknown[], progress: null as unknown };
jest.mock("@/lib/account/auth", () => ({ useIdentity: () => mock.identity }));
jest.mock("@/lib/account/useSignedIn", () => ({ useSignedIn: () => true }));
jest.mock("@/lib/habits/useHabits", () => ({ useHomeHabits: () => ({ log: null }) }));
jest.mock("@/lib/night/app", () => ({ useApp: () => ({ nights: mock.nights, ready: true, historyKnown: true }) }));
jest.mock("@/lib/sup/useProgress", () => ({ useProgress: () => ({ progress: mock.progress }) }));

const daysUpTo = (last: DayKey, length: number) => Array.from({ length }, (_, back) => addCalendarDays(last, -back));

// This phone has seen three nights in a row.
test.each<[name: string, earlier: number, serverKnows: number, moment: object | null]>([
  ["beats all of them", 3, 4, { kind: "best", nights: 4 }],
  ["is shorter than one from before this phone", 6, 4, null],
  ["has yet to reach the server", 0, 1, null],
])("a streak of four that %s", async (name, earlier, serverKnows, moment) => {
  const days = [...daysUpTo(TODAY, 4), ...daysUpTo("2026-02-20", earlier)];
  const nights = days.map((day) => testNight(`${day}T07:00:00`));
  Object.assign(mock, { identity: name, nights, progress: { sleepStreak: { days: [], current: serverKnows } } });
  await keyValueStore.setItem(`zevivu.moments.v1:${name}`, '{"streakHigh":3}');
  const day = { today: TODAY, lastNight: { isSample: false } } as HomeDay;
  const { result } = renderHook(() => useStreak(day));
  await act(() => new Promise((resolve) => setTimeout(resolve)));
  expect(result.current.moment).toEqual(moment);
});
