import { PLAN_EVENING_START_HOUR, QUEST_PLAN_CLAIM_DAYS } from "@/lib/challenge/rewardRules";
import type { Habits } from "@/lib/habits/habits";
import { habitSignals } from "@/lib/habits/signals";
import { planRewardEvenings } from "@/lib/habits/streaks";
import type { SleepSummary } from "@/lib/night/types";
import { type BedtimePlan, effectivePlan } from "@/lib/plan/bedtimePlan";
import { addCalendarDays, dateOfDay, type DayKey, dayStamp } from "@/lib/time/dayKeys";

/** The steps of the plan in force on a day. */
export function planSteps(log: Habits, nights: readonly SleepSummary[], saved: BedtimePlan | null, day: DayKey) {
  return effectivePlan(saved, habitSignals(log, nights, day)).plan.items.map(({ id }) => id);
}

/**
 * The evenings, newest first, whose plan quest can be claimed. A night and its check-in change the suggested steps,
 * so the plan as it stood that evening, before or after midnight, counts as well as today's.
 */
export function claimablePlanEvenings(
  log: Habits,
  nights: readonly SleepSummary[],
  saved: BedtimePlan | null,
  now: number,
): DayKey[] {
  const today = dayStamp(now);
  return Array.from({ length: QUEST_PLAN_CLAIM_DAYS }, (_, back) => addCalendarDays(today, -back)).filter((evening) => {
    const dusk = dateOfDay(evening).setHours(PLAN_EVENING_START_HOUR);
    const earlier = nights.filter(({ startedAt }) => Date.parse(startedAt) < dusk);
    const nextDay = addCalendarDays(evening, 1);
    const beforeCheckIn = { ...log, days: { ...log.days, [nextDay]: {} } };
    return [
      planSteps(log, nights, saved, today),
      planSteps(log, earlier, saved, evening),
      planSteps(beforeCheckIn, earlier, saved, nextDay),
    ].some((steps) => planRewardEvenings(log, nights, steps, now).includes(evening));
  });
}
