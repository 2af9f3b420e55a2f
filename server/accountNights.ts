import { shownScore } from "@/lib/analysis/nightView";
import { markNights, tells } from "@/lib/night/mainNights";
import { nightDay, withClocks } from "@/lib/night/nightClock";
import { newestFirst } from "@/lib/night/nightRecord";
import type { SleepSummary } from "@/lib/night/types";
import type { DayKey } from "@/lib/time/dayKeys";

import type { Account, World } from "./world";

/** Newest first. */
export function nightsOf(account: Account): SleepSummary[] {
  return [...account.nights.values()].sort(newestFirst);
}

/** As the app reads them: by the clocks where each ended, and marked with what it can't tell. */
export function markedNights(account: Account, timeZone = account.timeZone): SleepSummary[] {
  return markNights(nightsOf(account).map((night) => withClocks(night, timeZone)));
}

/** Without naps and try-outs, and each sleep once, newest first. */
export function sleptNights(account: Account): SleepSummary[] {
  return markedNights(account).filter((night) => tells(night, "night"));
}

/**
 * The best night of each day on which one ended, newest first, without the erased: what people are compared by.
 * A nap or a try-out has no score.
 */
export function bestNightByDay(
  account: Account,
  counts: (night: SleepSummary) => boolean = () => true,
): Map<DayKey, SleepSummary> {
  const best = new Map<DayKey, SleepSummary>();
  for (const night of markedNights(account).filter(counts)) {
    const [day, score] = [nightDay(night), shownScore(night)];
    if (!day || score === null || account.erased.has(night.sessionId)) continue;
    if (score > (best.get(day)?.score ?? -1)) best.set(day, night);
  }
  return best;
}

/** Stores an upload, and tells the other areas of what is new in it. */
export function keepNights(world: World, account: Account, nights: readonly SleepSummary[]): void {
  const added = new Map<string, SleepSummary>();
  for (const night of nights) {
    if (!account.nights.has(night.sessionId) || added.has(night.sessionId)) added.set(night.sessionId, night);
    account.nights.set(night.sessionId, night);
  }
  if (added.size > 0) for (const hooks of world.hooks) hooks.nightsUploaded?.(world, account, [...added.values()]);
}

export function keepNight(world: World, account: Account, night: SleepSummary): void {
  keepNights(world, account, [night]);
}
