import type { Column } from "@/lib/reviews/periods";

export type ChartMetric = "score" | "hours";
export type ValuedColumn = Column & { value: number | null };

/** So much sleep fills a bar. */
const MAX_HOURS = 10;

/** In percent of the track. */
export function barHeight(metric: ChartMetric, value: number | null): number {
  if (value === null) return 0;
  return metric === "score" ? value : Math.min(100, (value / MAX_HOURS) * 100);
}
