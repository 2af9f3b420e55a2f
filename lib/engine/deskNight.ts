import { EMPTY_EVENT_COUNTS, type SleepEventKind } from "@/lib/night/types";
import { HOUR } from "@/lib/time/durations";

import { createNightListener } from "./nightListener";
import type { DetectedEvent, NightReading } from "./types";

const ASLEEP_MS = 12 * 60_000;
/** Made-up sounds have no clips, so they stay too unsure to take the highlights from what was really heard. */
const FAINT = 0.3;

/** What each hour of the past brought: the minute, the kind and the length in seconds. */
const HOURLY_EVENTS: readonly [minute: number, kind: SleepEventKind, seconds: number][] = [
  [14, "snore", 90],
  [18, "snore", 240],
  [31, "movement", 6],
  [44, "cough", 1],
  [52, "talk", 4],
];

function pastEvents(pastMs: number): DetectedEvent[] {
  const hours = Array.from({ length: Math.ceil(pastMs / HOUR) }, (_, hour) => hour * 60);
  return hours
    .flatMap((start) => HOURLY_EVENTS.map(([minute, kind, seconds]) => ({ kind, at: start + minute, seconds })))
    .map(({ kind, at, seconds }) => ({ kind, startedMs: at * 60_000, durationMs: seconds * 1000, confidence: FAINT }))
    .filter(({ startedMs, durationMs }) => startedMs + durationMs < pastMs);
}

/**
 * For work at a desk: a night that began long ago and was slept through, so that a whole one needs no
 * eight hours. From now on the real detector listens.
 */
export function listenSince(pastMs: number): typeof createNightListener {
  const past = pastEvents(pastMs);
  const later = (event: DetectedEvent) => ({ ...event, startedMs: event.startedMs + pastMs });
  return (options) => {
    const listener = createNightListener({ ...options, onEvent: (event) => options.onEvent?.(later(event)) });

    const counts = () => {
      const sum = { ...EMPTY_EVENT_COUNTS, ...listener.counts() };
      for (const { kind } of past) sum[kind] += 1;
      return sum;
    };

    const complete = (present: NightReading): NightReading => {
      const durationMs = pastMs + present.durationMs;
      const sleepMs = Math.max(0, durationMs - ASLEEP_MS - present.unobservedMs);
      const snores = past.filter(({ kind }) => kind === "snore");
      const snoreMs = present.snoreMs + snores.reduce((sum, event) => sum + event.durationMs, 0);
      return {
        ...present,
        durationMs,
        sleepMs,
        asleepMs: Math.min(ASLEEP_MS, durationMs),
        awakeMs: durationMs,
        analyzedMs: pastMs + present.analyzedMs,
        quietRatio: 0.9,
        snoreMs,
        eventCounts: counts(),
        events: [...past, ...present.events.map(later)],
        analysis: options.v2 ? "v2" : undefined,
        analysisFallback: undefined,
        shadowDiff: present.shadowDiff && {
          ...present.shadowDiff,
          v1: { sleepMs, snoreMs },
          v2: { sleepMs, snoreMs, awakenings: 0, awakeningsMs: 0 },
        },
      };
    };

    return { ...listener, counts, read: () => complete(listener.read()), finish: () => complete(listener.finish()) };
  };
}
