import { scoreExtras, scoreNight } from "@/lib/analysis/nightScore";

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
