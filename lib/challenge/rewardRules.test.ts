import { normalizeInviteCode } from "@/lib/account/inviteCode";
import { testNight as night } from "@/testing/testNight";
import type { SleepSummary } from "@/lib/night/types";
import { addCalendarDays, isDayKey, isTimeZone, localDateKey } from "@/lib/time/dayKeys";
import { HOUR } from "@/lib/time/durations";

import {
  challengeProgress,
  isQualifyingNight,
  nightBelongsToEvening,
  questCalendar,
  questProgress,
} from "./rewardRules";

const TOKYO = "Asia/Tokyo";

/** One night for each of the days, ending at 22:00 UTC: the next morning in Tokyo. */
function nights(days: number[], change: Partial<SleepSummary> = {}) {
  return days.map((day) => night(`2025-06-${String(day).padStart(2, "0")}T22:00:00.000Z`, change));
}

describe("days", () => {
  test("belong to a zone", () => {
    const instant = Date.parse("2025-06-10T22:00:00Z");
    expect([TOKYO, "UTC", "Nowhere/Atall"].map((zone) => localDateKey(instant, zone))).toEqual([
      "2025-06-11",
      "2025-06-10",
      null,
    ]);
    expect(localDateKey(NaN, "UTC")).toBeNull();
  });

  test.each([
    ["2024-02-28", 1, "2024-02-29"],
    ["2025-12-31", 1, "2026-01-01"],
    ["2024-03-01", -1, "2024-02-29"],
  ])("%s and %d days make %s", (day, days, result) => {
    expect(addCalendarDays(day, days)).toBe(result);
  });

  test("are told from what only looks like one", () => {
    expect(["2024-02-29", "2025-02-29", "2025-2-9", 20250209].map(isDayKey)).toEqual([true, false, false, false]);
    expect([TOKYO, "Nowhere/Atall", "", "U".repeat(101)].map(isTimeZone)).toEqual([true, false, false, false]);
  });
});

describe("a challenge", () => {
  const JOINED = "2025-06-10T12:00:00.000Z";
  const progress = (list: SleepSummary[], options: { until?: string; now?: string; zone?: string } = {}) =>
    challengeProgress(list, JOINED, 7, options.zone ?? TOKYO, options.until, options.now ?? "2025-06-15T00:00:00Z");

  test.each<[name: string, change: Partial<SleepSummary>, counted: number]>([
    ["five hours asleep", { sleepMs: 5 * HOUR }, 1],
    ["a millisecond less", { sleepMs: 5 * HOUR - 1 }, 0],
    ["lengths that aren't whole", { sleepMs: 6 * HOUR + 0.5 }, 0],
    ["more time in bed than passed", { durationMs: 8 * HOUR + 1_001 }, 0],
    ["a sample night", { captureMode: "mock" }, 0],
    ["a night begun before joining", { startedAt: "2025-06-10T11:59:59.999Z" }, 0],
    ["any score at all", { score: 0 }, 1],
  ])("takes or leaves %s", (_name, change, counted) => {
    expect(progress(nights([10], change)).progress).toBe(counted);
  });

  test("counts each day's longest sleep once, on the day it ended in the attempt's zone", () => {
    const short = night("2025-06-10T21:00:00.000Z", { sleepMs: 6 * HOUR });
    const [long] = nights([10]);
    const result = progress([short, long!]);
    expect(result.nights.map(({ sessionId, localDate }) => [sessionId, localDate])).toEqual([
      [long!.sessionId, "2025-06-11"],
    ]);
    expect(progress([long!], { zone: "UTC" }).nights[0]?.localDate).toBe("2025-06-10");
  });

  test("fills up with the earliest days, and only the average decides the reward", () => {
    const eight = [...nights([11, 12, 13, 14, 15, 16, 17], { score: 75 }), ...nights([18], { score: 0 })];
    expect(progress(eight)).toMatchObject({ progress: 7, average: 75, completed: true, eligible: true });
    const lower = [...nights([11], { score: 74 }), ...eight.slice(1)];
    expect(progress(lower)).toMatchObject({ completed: true, eligible: false, failed: false });
  });

  test("fails when its last day has passed in its own zone", () => {
    const six = nights([11, 12, 13, 14, 15, 16]);
    expect(progress(six, { now: "2025-06-19T14:59:59Z" }).failed).toBe(false);
    expect(progress(six, { now: "2025-06-19T15:00:00Z" }).failed).toBe(true);
    expect(progress([])).toMatchObject({ progress: 0, average: null, minScore: null, eligible: false });
  });

  test("counts a night that ends on the window's last day, and none a day later", () => {
    expect([18, 19].map((day) => progress(nights([day]), { now: "2025-06-25T00:00:00Z" }).progress)).toEqual([1, 0]);
  });

  test("leaves nights after the next attempt began to that one", () => {
    expect(progress(nights([11, 12, 13]), { until: "2025-06-12T22:00:00.000Z" }).progress).toBe(2);
  });
});

describe("quests", () => {
  test("take a night of an hour with a rounded score of 80", () => {
    const list = [{ score: 79.5 }, { score: 79.4 }, { sleepMs: HOUR - 1 }, { captureMode: "mock" as const }];
    expect(list.map((change) => isQualifyingNight(night("2025-06-10T06:00:00Z", change)))).toEqual([
      true,
      false,
      false,
      false,
    ]);
  });

  test("have weeks that begin on Monday", () => {
    const sunday = Date.parse("2025-06-15T12:00:00Z");
    expect(questCalendar(sunday, "UTC")).toEqual({
      today: "2025-06-15",
      weekStart: "2025-06-09",
      weekEnd: "2025-06-16",
    });
    expect(questCalendar(sunday + 24 * HOUR, "UTC").weekStart).toBe("2025-06-16");
  });

  test("count days, not nights", () => {
    const list = ["2025-06-09T05:00:00Z", "2025-06-09T20:00:00Z", "2025-06-10T05:00:00Z", "2025-06-08T05:00:00Z"];
    const now = Date.parse("2025-06-10T09:00:00Z");
    expect(
      questProgress(
        list.map((end) => night(end)),
        now,
        "UTC",
      ),
    ).toEqual({ recordedToday: true, weekNights: 2 });
  });

  test.each([
    ["2025-06-10T17:59:00+09:00", false],
    ["2025-06-10T18:00:00+09:00", true],
    ["2025-06-11T05:59:00+09:00", true],
    ["2025-06-11T06:00:00+09:00", false],
    ["nonsense", false],
  ])("a night begun at %s belongs to the evening of the tenth: %s", (start, belongs) => {
    expect(nightBelongsToEvening(start, "2025-06-10", TOKYO)).toBe(belongs);
  });
});

test("reads invite codes as people type them", () => {
  expect(["abcd2345", " 23456789 ", "ABCD1234", "ABCD234", null].map(normalizeInviteCode)).toEqual([
    "ABCD2345",
    "23456789",
    null,
    null,
    null,
  ]);
});
