import { addCalendarDays } from "@/lib/time/dayKeys";
import { MINUTE } from "@/lib/time/durations";
import { EVENING_ORIGIN } from "@/lib/time/eveningClock";

import { deriveWeeklyReview, type ReviewSession } from "./deriveWeeklyReview";
import { type ExampleNight, MONTH, nightsAndDays, PREVIOUS, WEEK } from "./exampleNights";
import { exampleYearNights } from "./exampleYear";
import { analyseMonthLocally, type MonthlyReview } from "./monthlyReview";
import { summarise } from "./nightStatistics";
import { INPUT_BASE, monthRange, yearRange } from "./reviewInputs";
import type { MonthlyReviewInput, WeeklyInsightInput, YearlyReviewInput } from "./types";
import { analyseWeekLocally, type WeeklyInsight } from "./weeklyInsight";
import type { WeeklyReview } from "./weeklyReview";
import { analyseYearLocally, type YearlyReview } from "./yearlyReview";

const AWAKE_IN_BED_MIN = 20;

function sessionInSeoul({ date, bedtimeMin, latencyMin, sleepMin, snoreMin }: ExampleNight): ReviewSession {
  const start = Date.parse(`${addCalendarDays(date, -1)}T00:00:00+09:00`) + (EVENING_ORIGIN + bedtimeMin) * MINUTE;
  const durationMs = (latencyMin + sleepMin + AWAKE_IN_BED_MIN) * MINUTE;
  return {
    sessionId: `example-${date}`,
    startedAt: new Date(start),
    endedAt: new Date(start + durationMs),
    durationMs,
    sleepMs: sleepMin * MINUTE,
    snoreMs: snoreMin * MINUTE,
    eventCounts: { snore: Math.round(snoreMin / 3), talk: 0, cough: 0 },
    recovered: false,
    captureSource: "microphone",
    summaryVersion: "mic-v1:ios:example",
  };
}

export function weeklyReviewExample(): WeeklyReview {
  return deriveWeeklyReview([...PREVIOUS, ...WEEK].map(sessionInSeoul), "Asia/Seoul", new Date("2026-10-27T01:00:00Z"));
}

export function weeklyInsightExampleInput(): WeeklyInsightInput {
  const { nights, score, sleepMin } = summarise(PREVIOUS);
  const previous = { nights, score, sleepMin };
  return { ...INPUT_BASE, start: "2026-10-20", end: "2026-10-26", ...nightsAndDays(WEEK), previous };
}

export function weeklyInsightExample(): WeeklyInsight {
  return analyseWeekLocally(weeklyInsightExampleInput());
}

function monthlyReviewExampleInput(): MonthlyReviewInput {
  const month = "2026-10";
  const previous = { nights: 24, score: 70, sleepMin: 401 };
  return { ...INPUT_BASE, month, ...monthRange(month), ...nightsAndDays(MONTH), previous };
}

export function monthlyReviewExample(): MonthlyReview {
  return analyseMonthLocally(monthlyReviewExampleInput());
}

function yearlyReviewExampleInput(): YearlyReviewInput {
  const year = 2025;
  const previous = { nights: 142, score: 69, sleepMin: 391 };
  return { ...INPUT_BASE, year, ...yearRange(year), nights: exampleYearNights(), previous };
}

export function yearlyReviewExample(): YearlyReview {
  return analyseYearLocally(yearlyReviewExampleInput());
}
