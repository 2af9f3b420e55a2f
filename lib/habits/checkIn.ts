import type { SleepSummary } from "@/lib/night/types";
import { addCalendarDays, type DayKey } from "@/lib/time/dayKeys";

import { questionsFor } from "./dailyQuestions";
import { CHECK_IN_DISMISS_LIMIT, type HabitDay, type Habits, type Rating, updateDay } from "./habits";
import type { QuestionId } from "./questions";

export function isCheckedIn(day: HabitDay | undefined, questions: readonly QuestionId[]): boolean {
  if (!day) return false;
  if (day.checkedIn) return true;
  return day.rating !== undefined && day.energy !== undefined && questions.every((id) => day.answers?.[id]);
}

/** How many of the check-in's steps are filled in. */
export function answeredSteps(day: HabitDay | undefined, total: number): number {
  if (!day) return 0;
  const filled = Number(Boolean(day.rating)) + Number(Boolean(day.energy)) + Object.keys(day.answers ?? {}).length;
  return Math.min(filled, Math.max(0, Math.floor(total)));
}

/** A check-in in which nothing was answered is done, but earns nothing. */
export function checkInEarns(log: Habits, nights: readonly SleepSummary[], day: DayKey): boolean {
  const entry = log.days[day];
  return isCheckedIn(entry, questionsFor(log, nights, day)) && answeredSteps(entry, 1) > 0;
}

/** Marks a day as checked in; what it doesn't say itself comes from the day on which the check-in began. */
export function finishCheckIn(day: HabitDay, earlier: HabitDay = {}): HabitDay {
  const rating = day.rating ?? earlier.rating;
  const energy = day.energy ?? earlier.energy;
  return {
    ...day,
    ...(rating && { rating }),
    ...(energy && { energy }),
    ...((day.answers || earlier.answers) && { answers: { ...earlier.answers, ...day.answers } }),
    ...((day.choices || earlier.choices) && { choices: { ...earlier.choices, ...day.choices } }),
    checkedIn: true,
  };
}

/** Writes a finished check-in under today, also when it was opened before midnight. */
export function submitCheckIn(log: Habits, openedOn: DayKey, today: DayKey, rating?: Rating | null): Habits {
  const opened = rating ? { ...log.days[openedOn], rating } : log.days[openedOn];
  const submitted = updateDay(log, today, (day) =>
    openedOn === today ? finishCheckIn(opened ?? day) : finishCheckIn(day, opened),
  );
  // A morning that is checked in ends the row of dismissals.
  const { checkInPrompt: prompt } = log;
  return prompt?.lastDismissed ? { ...submitted, checkInPrompt: { enabled: prompt.enabled } } : submitted;
}

export function isCheckInAutoEnabled({ checkInPrompt }: Habits): boolean {
  return checkInPrompt?.enabled !== false;
}

export function canAutoOpenCheckIn(log: Habits, today: DayKey): boolean {
  return isCheckInAutoEnabled(log) && log.checkInPrompt?.lastDismissed !== today;
}

export function setCheckInAuto(log: Habits, enabled: boolean): Habits {
  return { ...log, checkInPrompt: { enabled } };
}

/** Leaving the check-in unfinished, day after day, asks it to stop opening by itself. */
export function recordCheckInDismissal(log: Habits, today: DayKey): Habits {
  const { lastDismissed = "", consecutiveDismissals = 0 } = log.checkInPrompt ?? {};
  if (!isCheckInAutoEnabled(log) || lastDismissed >= today || log.days[today]?.checkedIn) return log;
  const count = lastDismissed === addCalendarDays(today, -1) ? consecutiveDismissals + 1 : 1;
  const checkInPrompt = { enabled: count < CHECK_IN_DISMISS_LIMIT, lastDismissed: today, consecutiveDismissals: count };
  return { ...log, checkInPrompt };
}
