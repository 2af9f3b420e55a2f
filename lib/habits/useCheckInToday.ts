import { useApp } from "@/lib/night/app";
import type { DayKey } from "@/lib/time/dayKeys";

import { canAutoOpenCheckIn, isCheckedIn, isCheckInAutoEnabled } from "./checkIn";
import { questionsFor } from "./dailyQuestions";
import { useLastMorning } from "./lastMorning";
import { useHomeHabits } from "./useHabits";

/**
 * Today's check-in while it is still to do; null when it is done, when the night it asks about is still to come, or
 * while the log isn't read.
 */
export function useCheckInToday(today: DayKey) {
  const { log } = useHomeHabits();
  const { mainNights: nights } = useApp();
  const morning = useLastMorning();
  if (!log || morning !== today) return null;
  const questions = questionsFor(log, nights, today);
  if (isCheckedIn(log.days[today], questions)) return null;
  return {
    questions: questions.length,
    compact: !isCheckInAutoEnabled(log),
    opensItself: canAutoOpenCheckIn(log, today),
  };
}
