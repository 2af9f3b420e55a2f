import { clamp } from "@/lib/numbers/clamp";

/** A century: further back lie no nights, and dates leave the range of day keys. */
const FURTHEST_BACK = { month: -1_200, year: -100 };

export type ReviewPeriod = keyof typeof FURTHEST_BACK;

/** Whatever a link holds, it names the current month or year or an earlier one. */
export function readReviewRoute(params: { period?: unknown; offset?: unknown }): {
  period: ReviewPeriod;
  offset: number;
} {
  const period = params.period === "year" ? "year" : "month";
  const offset = Math.trunc(Number(params.offset));
  return { period, offset: Number.isFinite(offset) && offset ? clamp(offset, FURTHEST_BACK[period], 0) : 0 };
}

/** How many months or years have begun since then. */
export function periodsSince(then: Date, now: Date, period: ReviewPeriod): number {
  const years = now.getFullYear() - then.getFullYear();
  return period === "year" ? years : years * 12 + now.getMonth() - then.getMonth();
}
