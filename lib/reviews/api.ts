import { api } from "@/lib/http/api";
import * as json from "@/lib/json/readers";

import {
  COMPARISON_REASONS,
  REPORT_VERSION,
  REVIEW_ACTIONS,
  type WeeklyReview,
  type WeeklyReviewDay,
  type WeeklyReviewPeriod,
  type WeeklyReviewReply,
} from "./weeklyReview";

const figure = json.nullable(json.number);
const zero = json.optional(json.number, 0);

const readDay = json.object<WeeklyReviewDay>({
  date: json.dayKey,
  startedAt: json.instant,
  endedAt: json.instant,
  recordingMs: json.number,
  sleepMs: zero,
  // Midnight.
  startMinutes: zero,
  recovered: json.flag,
  unknownSource: json.flag,
  summaryVersion: json.nullable(json.string),
  snoreMs: figure,
  sounds: json.map(
    json.fieldsOf,
    json.object<WeeklyReviewDay["sounds"]>({ snore: figure, talk: figure, cough: figure }),
  ),
});

const readPeriod = json.object<WeeklyReviewPeriod>({
  startDate: json.dayKey,
  endDate: json.dayKey,
  days: json.goodRows(readDay),
  coverageDays: json.optional(json.count, 0),
  sufficient: json.flag,
  averageSleepMs: figure,
  averageRecordingMs: figure,
  startSpreadMinutes: figure,
  soundDays: json.optional(json.count, 0),
  averageSnoreMs: figure,
  soundRecordingMs: figure,
  soundVersion: json.nullable(json.string),
});

const readReview = json.object<WeeklyReview>({
  reportVersion: json.oneOf([REPORT_VERSION]),
  asOf: json.instant,
  timeZone: json.string,
  current: readPeriod,
  previous: readPeriod,
  comparison: json.object<WeeklyReview["comparison"]>({
    coverageDelta: figure,
    sleepDeltaMs: figure,
    snoreDeltaMs: figure,
    reason: json.oneOf(COMPARISON_REASONS),
  }),
  action: json.oneOf(REVIEW_ACTIONS),
});

const readReply = json.or(json.object<WeeklyReviewReply>({ report: readReview, validUntil: json.instant }), null);

export async function fetchWeeklyReview(
  token: string,
  timeZone: string,
  signal?: AbortSignal,
): Promise<WeeklyReviewReply> {
  const reply = readReply(await api(`/sleep-review?timeZone=${encodeURIComponent(timeZone)}`, { token, signal }));
  if (reply?.report.timeZone !== timeZone) throw new Error("Invalid weekly review");
  return reply;
}
