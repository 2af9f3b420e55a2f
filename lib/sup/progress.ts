import { NIGHT_ERASE_WINDOW_DAYS, STREAK_MAKEUP_WINDOW_DAYS } from "@/lib/challenge/rewardRules";
import { newestFirst } from "@/lib/night/nightRecord";
import type { SleepSummary } from "@/lib/night/types";
import { addCalendarDays, type DayKey, dayStamp, startOfLocalDay } from "@/lib/time/dayKeys";
import { DAY } from "@/lib/time/durations";

import type { Progress, Streak } from "./types";

export type MakeupState = "today" | "covered" | "slept" | "missed" | "before";
export type MakeupDay = { stamp: DayKey; date: Date; state: MakeupState };

export function sleepStreakOf(progress: Progress): Streak {
  return progress.sleepStreak ?? progress.streak;
}

/** The days that a make-up card may fill, from yesterday backwards. */
export function missedDays(progress: Progress, today: DayKey, dayOf: (instant: string) => DayKey = dayStamp): DayKey[] {
  const firstNightAt = progress.badges.find(({ id }) => id === "first_night")?.unlockedAt;
  const firstDay = firstNightAt && dayOf(firstNightAt);
  if (!firstDay) return [];
  const kept = new Set([...sleepStreakOf(progress).days, ...progress.streak.covered]);
  return Array.from({ length: STREAK_MAKEUP_WINDOW_DAYS }, (_, back) => addCalendarDays(today, -back - 1)).filter(
    (day) => day >= firstDay && !kept.has(day),
  );
}

/** Today and the week before it, oldest first. */
export function makeupDays(progress: Progress, today: Date): MakeupDay[] {
  const todayStamp = dayStamp(today);
  const missed = missedDays(progress, todayStamp);
  const stateOf = (stamp: DayKey): MakeupState => {
    if (stamp === todayStamp) return "today";
    if (progress.streak.covered.includes(stamp)) return "covered";
    if (sleepStreakOf(progress).days.includes(stamp)) return "slept";
    return missed.includes(stamp) ? "missed" : "before";
  };
  return Array.from({ length: STREAK_MAKEUP_WINDOW_DAYS + 1 }, (_, place) => {
    const date = startOfLocalDay(today, place - STREAK_MAKEUP_WINDOW_DAYS);
    const stamp = dayStamp(date);
    return { stamp, date, state: stateOf(stamp) };
  });
}

/** The nights that an eraser may remove, newest first. */
export function eraseCandidates(nights: readonly SleepSummary[], now: number): SleepSummary[] {
  return nights
    .filter(({ endedAt }) => {
      const age = now - Date.parse(endedAt);
      return age >= 0 && age <= NIGHT_ERASE_WINDOW_DAYS * DAY;
    })
    .sort(newestFirst);
}
