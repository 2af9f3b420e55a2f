import { HOUR } from "@/lib/time/durations";

import { EMPTY_EVENT_COUNTS, type SleepSummary } from "@/lib/night/types";

/** For tests: eight hours in bed that end at `endedAt`, with seven and a half asleep. */
export function testNight(endedAt: string, change: Partial<SleepSummary> = {}): SleepSummary {
  return {
    sessionId: endedAt,
    startedAt: new Date(Date.parse(endedAt) - 8 * HOUR).toISOString(),
    endedAt,
    durationMs: 8 * HOUR,
    sleepMs: 7.5 * HOUR,
    captureMode: "microphone",
    eventCounts: { ...EMPTY_EVENT_COUNTS },
    events: [],
    recovered: false,
    score: 85,
    explanation: "",
    ...change,
  };
}
