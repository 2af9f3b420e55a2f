import { clamp } from "@/lib/numbers/clamp";
import { wholeCount } from "@/lib/numbers/wholeCount";
import { daysBetween, localDateKey } from "@/lib/time/dayKeys";

const WEEK_NIGHTS = 7;

/** `week` counts the whole weeks up to `nights`. */
export type Milestone = { nights: number; kind: "complete" | "halfway" | "week"; week: number };

export function nightsDone(current: number, days: number): number {
  return clamp(wholeCount(current), 0, wholeCount(days));
}

/** The middle of a short challenge or every week of a long one, and the last night. */
export function challengeMilestones(days: number): number[] {
  const last = wholeCount(days);
  if (last <= 1) return last === 1 ? [1] : [];
  if (last <= WEEK_NIGHTS) return [Math.ceil(last / 2), last];
  const weeks = Math.ceil(last / WEEK_NIGHTS) - 1;
  return [...Array.from({ length: weeks }, (_, week) => (week + 1) * WEEK_NIGHTS), last];
}

/** Of several that one move crosses, the last. */
export function crossedMilestone(from: number, to: number, days: number): Milestone | null {
  const nights = challengeMilestones(days)
    .filter((night) => night > nightsDone(from, days) && night <= nightsDone(to, days))
    .at(-1);
  if (nights === undefined) return null;
  const onTheWay = wholeCount(days) <= WEEK_NIGHTS ? "halfway" : "week";
  return { nights, kind: nights === wholeCount(days) ? "complete" : onTheWay, week: Math.floor(nights / WEEK_NIGHTS) };
}

/** Calendar days in the attempt's zone, today included; null when they can't be told. */
export function windowDaysLeft(startedAt: string, windowDays: number, timeZone: string, now: number): number | null {
  const joined = localDateKey(Date.parse(startedAt), timeZone);
  const today = localDateKey(now, timeZone);
  if (joined === null || today === null || !Number.isFinite(windowDays)) return null;
  return Math.max(0, Math.floor(windowDays) - daysBetween(joined, today));
}
