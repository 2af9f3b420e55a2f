import { EMPTY_EVENT_COUNTS, type SleepSummary } from "@/lib/night/types";
import { startOfLocalDay } from "@/lib/time/dayKeys";

const SLEEP_MS = 26_880_000;

/** What home shows until there is a night of one's own. */
export function sampleNight(now: Date): SleepSummary {
  const end = startOfLocalDay(now);
  end.setHours(7, 10);
  if (end > now) end.setDate(end.getDate() - 1);
  const start = startOfLocalDay(end, -1);
  start.setHours(23, 42);
  return {
    sessionId: "home-sample",
    startedAt: start.toISOString(),
    endedAt: end.toISOString(),
    durationMs: end.getTime() - start.getTime(),
    sleepMs: SLEEP_MS,
    captureMode: "mock",
    eventCounts: EMPTY_EVENT_COUNTS,
    events: [],
    recovered: false,
    score: 82,
    explanation: "",
  };
}
