import { DAY } from "@/lib/time/durations";
import { testNight } from "@/testing/testNight";

import { eraseCandidates, makeupDays, missedDays } from "./progress";
import type { Progress } from "./types";

const progress: Progress = {
  streak: { days: ["2026-03-09"], covered: ["2026-03-07"], current: 0 },
  sleepStreak: { days: ["2026-03-05", "2026-03-08"], current: 0 },
  badges: [{ id: "first_night", unlocked: true, unlockedAt: "2026-03-05T07:00" }],
  erased: [],
};

test("a day is missed from the first night on, unless it was slept or filled", () => {
  expect(missedDays(progress, "2026-03-10")).toEqual(["2026-03-09", "2026-03-06"]);
  expect(missedDays({ ...progress, badges: [] }, "2026-03-10")).toEqual([]);
  const states = makeupDays(progress, new Date("2026-03-10T09:00")).map(({ state }) => state);
  expect(states.join(" ")).toBe("before before slept missed covered slept missed today");
});

test("a night can be erased from its end until 30 days later", () => {
  const night = testNight("2026-03-01T07:00");
  const listedAfter = (ms: number) => eraseCandidates([night], Date.parse(night.endedAt) + ms).length;
  expect([-1, 0, 30 * DAY, 30 * DAY + 1].map(listedAfter)).toEqual([0, 1, 1, 0]);
});
