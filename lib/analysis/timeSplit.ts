import { sleepTimeMs } from "@/lib/night/sleepTime";
import type { SleepSummary } from "@/lib/night/types";

import { latencyMs } from "./nightView";

/** Where the time in bed went; the parts add up to it. */
export type TimeSplit = {
  inBedMs: number;
  latencyMs: number | null;
  sleepMs: number;
  unobservedMs: number;
  awakeMs: number;
  inBedAt: string;
  asleepAt: string | null;
  wokeAt: string | null;
  upAt: string;
};

export function timeSplit(night: SleepSummary): TimeSplit {
  const inBedMs = Math.max(0, night.durationMs);
  const sleepMs = Math.min(inBedMs, sleepTimeMs(night));
  const known = latencyMs(night);
  const latency = known === null ? null : Math.min(inBedMs - sleepMs, known);
  const awakeOrUnheard = inBedMs - sleepMs - (latency ?? 0);
  const unobservedMs = Math.min(awakeOrUnheard, Math.max(0, night.unobservedMs ?? 0));
  const { startedAt, endedAt, asleepAt, awakeAt } = night;
  return {
    inBedMs,
    latencyMs: latency,
    sleepMs,
    unobservedMs,
    awakeMs: awakeOrUnheard - unobservedMs,
    inBedAt: startedAt,
    asleepAt: latency === null ? null : (asleepAt ?? null),
    wokeAt: awakeAt && !Number.isNaN(Date.parse(awakeAt)) ? awakeAt : null,
    upAt: endedAt,
  };
}
