import { useMemo } from "react";

import { isCheckedIn, isCheckInAutoEnabled } from "@/lib/habits/checkIn";
import { questionsFor } from "@/lib/habits/dailyQuestions";
import { useHomeHabits } from "@/lib/habits/useHabits";
import type { SleepSummary } from "@/lib/night/types";
import { useToday } from "@/lib/time/useToday";

/** Whether to invite to this morning's check-in: it is still to do, and the user wants to be asked. */
export function useCheckInOffer(nights: readonly SleepSummary[]): boolean {
  const { log } = useHomeHabits();
  const today = useToday();
  return useMemo(() => {
    if (!log || !isCheckInAutoEnabled(log)) return false;
    return !isCheckedIn(log.days[today], questionsFor(log, nights, today));
  }, [log, nights, today]);
}
