import { renderHook } from "@testing-library/react";

import { markNights } from "@/lib/night/mainNights";
import type { SleepSummary } from "@/lib/night/types";
import { HOUR } from "@/lib/time/durations";
import { testNight } from "@/testing/testNight";

import { useLastNight } from "./useLastNight";

const mockNights: SleepSummary[] = [];
jest.mock("@/lib/night/app", () => ({
  useApp: () => ({ summary: mockNights.at(-1), nights: mockNights, historyKnown: true }),
}));

/** From one hour to another on 4 March. */
function slept(from: number, to: number): SleepSummary {
  const [start, end] = [from, to].map((hour) => new Date(2026, 2, 4, hour).toISOString());
  const lengthMs = (to - from) * HOUR;
  return testNight(String(end), { startedAt: start, durationMs: lengthMs, sleepMs: lengthMs });
}

test.each([
  ["two hours at night were all of the day's sleep", [slept(3, 5)], true],
  ["after a siesta, two hours weren't all", [slept(14, 17), slept(3, 5)], false],
])("%s", (_, nights, whole) => {
  mockNights.splice(0, mockNights.length, ...markNights(nights));
  expect(renderHook(() => useLastNight(new Date(2026, 2, 4, 18))).result.current.whole).toBe(whole);
});
