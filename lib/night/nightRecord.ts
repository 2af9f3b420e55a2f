import { scoreExtras, scoreNight } from "./nightScore";
import { EMPTY_EVENT_COUNTS, type EngineNight, type SleepSummary } from "./types";

/** Completes and scores what the engine, the store or the server knows of a night. */
export function toSleepSummary(night: EngineNight): SleepSummary {
  const eventCounts = { ...EMPTY_EVENT_COUNTS, ...night.eventCounts };
  const sleepMs = Math.max(0, night.sleepMs ?? night.durationMs ?? 0);
  const scoreVersion = night.analysis === "v2" ? 2 : undefined;
  const { score, explanation } = scoreNight(sleepMs, eventCounts, scoreExtras({ ...night, scoreVersion }));
  const summary: SleepSummary = {
    ...night,
    eventCounts,
    events: night.events || [],
    sleepMs,
    score,
    explanation,
    recovered: night.recovered === true,
    scoreVersion,
  };
  if (!scoreVersion) delete summary.scoreVersion;
  return summary;
}

type GivenScore = Pick<SleepSummary, "score"> & { explanation?: string; scoreVersion?: unknown };

/** Completes a night that was scored before, on this device or elsewhere; its score stays what it was. */
export function withGivenScore(night: EngineNight, given: GivenScore): SleepSummary {
  const summary = toSleepSummary(night);
  summary.score = given.score;
  if (given.explanation !== undefined) summary.explanation = given.explanation;
  if (given.scoreVersion === 2) summary.scoreVersion = 2;
  else delete summary.scoreVersion;
  return summary;
}

function endOf(night: SleepSummary): number {
  return Date.parse(night.endedAt) || 0;
}

export function newestFirst(a: SleepSummary, b: SleepSummary): number {
  return endOf(b) - endOf(a);
}

/** One night for each session id, newest first; a night of `second` stands for that of `first`. */
export function mergeNightHistory(first: readonly SleepSummary[], second: readonly SleepSummary[]): SleepSummary[] {
  const byId = new Map([...first, ...second].map((night) => [night.sessionId, night]));
  return [...byId.values()].sort(newestFirst);
}
