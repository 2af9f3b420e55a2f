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

/**
 * Clock times as they lie side by side. Clocks go round, so the times count on from the longest pause between them:
 * 17:55 and 18:05 are ten minutes apart. For usual nights that pause is the day, and they stay as they are.
 */
export function alignTimes(times: readonly number[]): number[] {
  const sorted = [...times].sort((a, b) => a - b);
  const pauses = sorted.map((time, place) => time - (sorted[place - 1] ?? Math.max(...times) - DAY_MINUTES));
  const first = sorted[pauses.indexOf(Math.max(...pauses))] ?? 0;
  return times.map((time) => (time < first ? time + DAY_MINUTES : time));
}
