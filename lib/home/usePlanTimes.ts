import { useApp } from "@/lib/night/app";
import type { PlanItem } from "@/lib/plan/bedtimePlan";
import { firstReminderMinutes, personalSleepMinutes, suggestedWakeMinutes } from "@/lib/plan/reminders";
import { DEFAULT_BEDTIME, useStoredPushPreferences } from "@/lib/plan/useStoredBedtime";

export type PlanTimes = { isSet: boolean; bedtime: number; wake: number; reminder: number };

/** Tonight's times as minutes of the day; they count as set once reminders for a bedtime are on. */
export function usePlanTimes(now: Date, steps: readonly Pick<PlanItem, "offset">[]): PlanTimes {
  const { mainNights: nights } = useApp();
  const stored = useStoredPushPreferences();
  const bedtime = stored?.bedtimeMinutes ?? DEFAULT_BEDTIME;
  return {
    isSet: stored !== null && stored.allowed && stored.bedtime && stored.bedtimeMinutes !== null,
    bedtime,
    wake: suggestedWakeMinutes(bedtime, personalSleepMinutes(nights, now.getTime()).minutes),
    reminder: firstReminderMinutes(bedtime, steps).minutes,
  };
}
