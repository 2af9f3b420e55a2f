import { useApp } from "@/lib/night/app";
import { firstReminderMinutes, personalSleepMinutes, suggestedWakeMinutes } from "@/lib/plan/reminders";
import { usePlanReminderSteps } from "@/lib/plan/usePlanReminderSteps";
import { useBedtime, useRemindedBedtime } from "@/lib/plan/useBedtime";

export type PlanTimes = { isSet: boolean; bedtime: number; wake: number; reminder: number };

/** Tonight's times as minutes of the day; they count as set once reminders for a bedtime are on. */
export function usePlanTimes(now: Date): PlanTimes {
  const { nights } = useApp();
  const isReminded = useRemindedBedtime() !== null;
  const steps = usePlanReminderSteps();
  const bedtime = useBedtime();
  return {
    isSet: steps !== undefined && isReminded,
    bedtime,
    wake: suggestedWakeMinutes(bedtime, personalSleepMinutes(nights, now.getTime()).minutes),
    reminder: firstReminderMinutes(bedtime, steps).minutes,
  };
}
