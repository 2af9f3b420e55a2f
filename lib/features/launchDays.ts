import * as json from "@/lib/json/readers";
import { twoDigits } from "@/lib/time/clockTime";
import { startOfLocalDay } from "@/lib/time/dayKeys";
import { DAY } from "@/lib/time/durations";

/** A calendar date; it begins at midnight wherever the device is. */
export type CalendarDay = { year: number; month: number; day: number };

export type LaunchDays = { battle_signup: CalendarDay; ip_launch: CalendarDay };

export type LaunchState = { launched: boolean; daysLeft: number };

export const BATTLE_SIGNUP_OPENS: CalendarDay = { year: 2026, month: 11, day: 15 };
export const IP_LAUNCH: CalendarDay = { year: 2026, month: 11, day: 30 };
export const DEFAULT_LAUNCH_DAYS: LaunchDays = { battle_signup: BATTLE_SIGNUP_OPENS, ip_launch: IP_LAUNCH };

const FIRST_YEAR = 2026;
const LAST_YEAR = 2030;

export function parseCalendarDay(value: unknown): CalendarDay | null {
  const [, ...parts] = (typeof value === "string" && /^(\d{4})-(\d\d)-(\d\d)$/.exec(value)) || [];
  const [year = 0, month = 0, day = 0] = parts.map(Number);
  if (year < FIRST_YEAR || year > LAST_YEAR) return null;
  // An invalid date rolls over into another one.
  const date = new Date(year, month - 1, day);
  return date.getMonth() === month - 1 && date.getDate() === day ? { year, month, day } : null;
}

export function formatCalendarDay({ year, month, day }: CalendarDay): string {
  return `${year}-${twoDigits(month)}-${twoDigits(day)}`;
}

export function parseLaunchDays(raw: unknown): LaunchDays {
  const { battle_signup, ip_launch } = json.fieldsOf(raw);
  return {
    battle_signup: parseCalendarDay(battle_signup) ?? BATTLE_SIGNUP_OPENS,
    ip_launch: parseCalendarDay(ip_launch) ?? IP_LAUNCH,
  };
}

export function localDayStart({ year, month, day }: CalendarDay): Date {
  return new Date(year, month - 1, day);
}

export const battleSignupAt = (day = BATTLE_SIGNUP_OPENS): Date => localDayStart(day);
export const ipLaunchAt = (day = IP_LAUNCH): Date => localDayStart(day);

function launchState(now: Date, target: Date): LaunchState {
  if (!(now < target)) return { launched: true, daysLeft: 0 };
  const today = startOfLocalDay(now);
  // Rounded: a day on which the clocks change is an hour short or long.
  return { launched: false, daysLeft: Math.max(1, Math.round((target.getTime() - today.getTime()) / DAY)) };
}

export const battleSignupState = (now: Date, day?: CalendarDay): LaunchState => launchState(now, battleSignupAt(day));
export const ipLaunchState = (now: Date, day?: CalendarDay): LaunchState => launchState(now, ipLaunchAt(day));

/** How long until one second after local midnight. */
export function msUntilNextDay(now: Date): number {
  return startOfLocalDay(now, 1).getTime() - now.getTime() + 1_000;
}
