import type { EventCounts, SleepEventKind, SleepSummary } from "@/lib/night/types";
import { sum } from "@/lib/numbers/averages";
import { MINUTE, SECOND } from "@/lib/time/durations";

import { countOf, longestSnore, snoreTimeMs } from "./nightView";
import { eventBins, type EventBin } from "./stages";

/** In the order in which reports show them. */
export const EVENT_KINDS = [
  "snore",
  "movement",
  "talk",
  "cough",
  "noise",
  "breath_irregular",
] as const satisfies readonly SleepEventKind[];

export type ActivityBin = EventBin & { total: number };

export type NightActivity = {
  bins: ActivityBin[];
  /** The busiest stretch, the first among equals. */
  peak: ActivityBin | null;
  max: number;
};

export type EventTotals = {
  counts: EventCounts;
  total: number;
  snoreMin: number;
  loudestAt: string | null;
  loudestSeconds: number;
  duringSoundscape: number;
  /** Only totals are left of the night, as of one that came back from the server. */
  noDetail: boolean;
};

/** When in the night something happened. */
export function activity(night: SleepSummary, minutes = 30): NightActivity {
  const start = Date.parse(night.startedAt);
  const end = Date.parse(night.endedAt);
  if (night.events.length === 0 || !(end > start)) return { bins: [], peak: null, max: 0 };
  // One millisecond more, so that an event at the very end counts too.
  const bins = eventBins(night.events, start, end + 1, minutes).map((bin) => ({
    ...bin,
    total: sum(Object.values(bin.counts)),
  }));
  const max = Math.max(...bins.map(({ total }) => total));
  return { bins, peak: (max > 0 && bins.find(({ total }) => total === max)) || null, max };
}

/** A length for display, never rounded down to 0 seconds. */
export function heardSeconds(ms: number): number {
  return Math.max(1, Math.round(ms / SECOND));
}

export function eventTotals(night: SleepSummary): EventTotals {
  const counts = Object.fromEntries(EVENT_KINDS.map((kind) => [kind, countOf(night, kind)])) as EventCounts;
  const total = sum(Object.values(counts));
  const snoreMs = snoreTimeMs(night);
  const loudest = longestSnore(night.events);
  return {
    counts,
    total,
    snoreMin: Math.round(snoreMs / MINUTE),
    loudestAt: loudest?.startedAt ?? null,
    loudestSeconds: loudest ? heardSeconds(loudest.durationMs) : 0,
    duringSoundscape: night.events.filter((event) => event.duringSoundscape).length,
    noDetail: night.events.length === 0 && (total > 0 || snoreMs > 0),
  };
}
