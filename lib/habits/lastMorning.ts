import { isShortNight } from "@/lib/analysis/nightView";
import { useApp } from "@/lib/night/app";
import type { SleepSummary } from "@/lib/night/types";
import { type DayKey, dayStamp } from "@/lib/time/dayKeys";
import { useToday } from "@/lib/time/useToday";

import { nightStamp } from "./habits";

/**
 * The day whose morning came last, of which questions about last night speak. Whoever is still up at four in the
 * morning is still in the day before, unless they have slept and got up since midnight.
 */
export function morningStamp(nights: readonly SleepSummary[], now: Date): DayKey {
  const today = dayStamp(now);
  const sleptToday = nights.some((night) => dayStamp(night.endedAt) === today && !isShortNight(night));
  return sleptToday ? today : nightStamp(now);
}

export function useLastMorning(): DayKey {
  const { mainNights: nights } = useApp();
  return useToday((now) => morningStamp(nights, now));
}
