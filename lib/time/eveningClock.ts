import { minuteOfDay } from "./clockTime";
import { DAY_MINUTES } from "./durations";

/** 18:00. Counted from there, no usual night wraps at midnight. */
export const EVENING_ORIGIN = 1_080;

/** A clock time as minutes since 18:00. */
export function fromEvening(date: Date): number {
  return (minuteOfDay(date) - EVENING_ORIGIN + DAY_MINUTES) % DAY_MINUTES;
}

/** Back to the minute of the clock's day. */
export function eveningToClock(minutes: number): number {
  return (((minutes + EVENING_ORIGIN) % DAY_MINUTES) + DAY_MINUTES) % DAY_MINUTES;
}
