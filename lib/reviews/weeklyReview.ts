import type { DayKey } from "@/lib/time/dayKeys";

export const REPORT_VERSION = "weekly-review-v1";
export const COMPARISON_REASONS = ["coverage", "version", "ready"] as const;
export const REVIEW_ACTIONS = ["record", "routine", "windDown"] as const;

/** The main recording of the day on which it ended. */
export type WeeklyReviewDay = {
  date: DayKey;
  startedAt: string;
  endedAt: string;
  recordingMs: number;
  sleepMs: number;
  /** The minute of the day in the review's zone. */
  startMinutes: number;
  recovered: boolean;
  unknownSource: boolean;
  /** Without a known version, sounds can't be compared and are null too. */
  summaryVersion: string | null;
  snoreMs: number | null;
  sounds: Record<"snore" | "talk" | "cough", number | null>;
};

export type WeeklyReviewPeriod = {
  startDate: DayKey;
  endDate: DayKey;
  days: WeeklyReviewDay[];
  coverageDays: number;
  sufficient: boolean;
  averageSleepMs: number | null;
  averageRecordingMs: number | null;
  startSpreadMinutes: number | null;
  /** Days with a snore time; the next three tell of those. */
  soundDays: number;
  averageSnoreMs: number | null;
  soundRecordingMs: number | null;
  soundVersion: string | null;
};

/** The seven days before today against the seven before those, as the server sends it. */
export type WeeklyReview = {
  reportVersion: typeof REPORT_VERSION;
  asOf: string;
  timeZone: string;
  current: WeeklyReviewPeriod;
  previous: WeeklyReviewPeriod;
  comparison: {
    coverageDelta: number | null;
    sleepDeltaMs: number | null;
    snoreDeltaMs: number | null;
    reason: (typeof COMPARISON_REASONS)[number];
  };
  action: (typeof REVIEW_ACTIONS)[number];
};

export type WeeklyReviewReply = { report: WeeklyReview; validUntil: string };
