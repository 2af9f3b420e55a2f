import { useMemo } from "react";

import { isCheckedIn, isCheckInAutoEnabled } from "@/lib/habits/checkIn";
import { questionsFor } from "@/lib/habits/dailyQuestions";
import { useHomeHabits } from "@/lib/habits/useHabits";
import type { SleepSummary } from "@/lib/night/types";
import { dayStamp } from "@/lib/time/dayKeys";

/** Whether to invite to this morning's check-in: it is still to do, and the user wants to be asked. */
export function useCheckInOffer(nights: readonly SleepSummary[]): boolean {
  const { log } = useHomeHabits();
  return useMemo(() => {
    if (!log || !isCheckInAutoEnabled(log)) return false;
    const today = dayStamp(new Date());
    return !isCheckedIn(log.days[today], questionsFor(log, nights, today));
  }, [log, nights]);
}
