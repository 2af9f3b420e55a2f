import { eventTotals } from "@/lib/analysis/activity";
import { EFFICIENCY_OK, LATENCY_OK_MIN, SNORE_WATCH_MIN } from "@/lib/analysis/deepReading";
import { nightView } from "@/lib/analysis/nightView";
import type { SleepSummary } from "@/lib/night/types";

export type NightFact = {
  key: "latency" | "efficiency" | "snore" | "quiet";
  /** Minutes or percent; null when the night doesn't tell. */
  value: number | null;
  /** Null where there is nothing to judge. */
  good: boolean | null;
};

/** The three figures that sum up a night: falling asleep, staying asleep, and how quiet it was. */
export function nightFacts(night: SleepSummary): NightFact[] {
  const { short, latencyMin, efficiency, quiet } = nightView(night);
  const { snoreMin } = eventTotals(night);
  return [
    { key: "latency", value: latencyMin, good: latencyMin === null || short ? null : latencyMin <= LATENCY_OK_MIN },
    { key: "efficiency", value: efficiency, good: efficiency === null ? null : efficiency >= EFFICIENCY_OK },
    snoreMin > 0
      ? { key: "snore", value: snoreMin, good: snoreMin < SNORE_WATCH_MIN }
      : { key: "quiet", value: quiet, good: null },
  ];
}
