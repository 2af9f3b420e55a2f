import * as json from "@/lib/json/readers";
import { DAY, MINUTE } from "@/lib/time/durations";

import { SLEEP_EVENT_KINDS, type SleepSummary } from "./types";

/** Longer ones come from a damaged record, unless start, end and length bear each other out. */
const LONGEST_MS = 2 * DAY;
/** Longer ones, and later ones, come from a broken clock. */
const LONGEST_FORGOTTEN_MS = 31 * DAY;
const LATEST = Date.UTC(2100, 0);

type Fields = Record<string, unknown>;
type NightTimes = Pick<SleepSummary, "startedAt" | "endedAt" | "durationMs">;

const lengthUpTo = (longest: number) => json.between(0, longest);
const length = lengthUpTo(LONGEST_MS);
const time = json.where(json.instant, (text) => Date.parse(text) < LATEST);
const iso = (instant: number) => new Date(instant).toISOString();

/** A night's start, end and length, where two of them make up for a damaged third; null when they can't. */
export function nightTimes(night: Fields): NightTimes | null {
  const [startedAt, endedAt] = [night.startedAt, night.endedAt].map(json.or(time, null));
  const [start, end] = [Date.parse(startedAt ?? ""), Date.parse(endedAt ?? "")];
  const span = end - start;
  const forgotten = json.or(lengthUpTo(LONGEST_FORGOTTEN_MS), null)(night.durationMs);
  if (startedAt && endedAt && forgotten !== null && Math.abs(span - forgotten) <= MINUTE) {
    return { startedAt, endedAt, durationMs: forgotten };
  }
  const known = json.or(length, null)(night.durationMs);
  if (startedAt && endedAt && span >= 0 && span <= LONGEST_MS) return { startedAt, endedAt, durationMs: known ?? span };
  const durationMs = known ?? 0;
  if (endedAt) return { startedAt: iso(end - durationMs), endedAt, durationMs };
  return startedAt ? { startedAt, endedAt: iso(start + durationMs), durationMs } : null;
}

/** Checks a value and leaves it as it is, with all that its writer knew and the reader doesn't. */
const sound =
  <T>(read: json.Reader<T>): json.Reader<unknown> =>
  (value) => {
    read(value);
    return value;
  };

const readEvent = json.object({
  kind: json.oneOf(SLEEP_EVENT_KINDS),
  startedAt: time,
  durationMs: length,
  confidence: json.number,
  audioClipId: json.optional(json.string),
});

const readAnalysis = json.object({ sleepMs: json.number, snoreMs: json.number });

const readComparison = json.object({
  status: json.string,
  v1: readAnalysis,
  v2: json.optional(readAnalysis),
  l2: json.optional(json.fields),
});

/** What may be missing of a night that lasted `durationMs`, and so goes when it is damaged. */
const optionalFields = (lengthWithin: json.Reader<number>): Record<string, json.Reader<unknown>> => ({
  sleepMs: lengthWithin,
  asleepAt: time,
  awakeAt: time,
  unobservedMs: lengthWithin,
  summaryVersion: json.string,
  analysis: json.string,
  analysisFallback: json.string,
  eventCounts: json.goodEntries(json.count),
  events: json.goodRows(sound(readEvent)),
  quietRatio: json.between(0, 1),
  snoreMs: lengthWithin,
  shadowDiff: sound(readComparison),
  captureDiagnostics: json.fields,
  explanation: json.string,
});

const readRequired = json.withRest(
  json.object({ sessionId: json.string, endedAt: json.string, score: json.between(0, 100) }),
);

/** A night as it was stored. Only a night without an id, a score or a time is lost; whatever else is damaged goes. */
export const readStoredNight: json.Reader<SleepSummary> = (row) => {
  const given: Fields = readRequired(row);
  const times = nightTimes(given) ?? json.malformed("the times of a night");
  const lengthWithin = lengthUpTo(Math.max(LONGEST_MS, times.durationMs));
  const optional = Object.entries(optionalFields(lengthWithin)).map(
    ([name, read]) => [name, json.or(read, undefined)(given[name])] as const,
  );
  return { ...given, ...times, ...Object.fromEntries(optional) } as unknown as SleepSummary;
};
