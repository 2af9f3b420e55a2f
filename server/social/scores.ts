import { roundedMean } from "@/lib/numbers/averages";
import type { TrendPoint } from "@/lib/social/types";
import { daysBetween, dayStamp } from "@/lib/time/dayKeys";

import { bestNightByDay } from "../accountNights";
import type { Account, World } from "../world";
import { sharingOf } from "./sleepers";

export const MONTH_DAYS = 30;

export type ScoredDay = TrendPoint & { ago: number };

/** Each day's best score above 0, oldest first, by the sleeper's own calendar. */
export function scoredDays(world: World, account: Account): ScoredDay[] {
  const today = dayStamp(world.now().getTime(), account.timeZone);
  return [...bestNightByDay(account)]
    .map(([day, { score }]) => ({ day, score, ago: daysBetween(day, today) }))
    .filter(({ score, ago }) => score > 0 && ago >= 0)
    .reverse();
}

/** The scores of `length` days, the last of which lies `before` days back. */
export function scoresWithin(days: readonly ScoredDay[], length: number, before = 0): number[] {
  return days.filter(({ ago }) => ago >= before && ago < before + length).map(({ score }) => score);
}

/** The average of 30 days, of somebody who shares it. */
export function sharedAverage(world: World, account: Account): number | null {
  return sharingOf(account).publicSleep ? roundedMean(scoresWithin(scoredDays(world, account), MONTH_DAYS)) : null;
}
