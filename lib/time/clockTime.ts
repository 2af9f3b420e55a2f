import { DAY_MINUTES, HOUR_MINUTES } from "./durations";

/** The minute of the day, 0 to 1439, that the device's clocks show. */
export function minuteOfDay(date: Date): number {
  return date.getHours() * HOUR_MINUTES + date.getMinutes();
}

/** The minute of the day of a text like 07:30; null for any other text. */
export function minutesOf(text: string | null | undefined): number | null {
  const [, hour, minute] = /^([01]\d|2[0-3]):([0-5]\d)$/.exec(text ?? "") ?? [];
  return hour && minute ? Number(hour) * HOUR_MINUTES + Number(minute) : null;
}

export function wrapMinutes(minutes: number): number {
  return ((Math.round(minutes) % DAY_MINUTES) + DAY_MINUTES) % DAY_MINUTES;
}

export function twoDigits(value: number): string {
  return String(value).padStart(2, "0");
}

/** A minute of the day as it is stored and sent, 07:30; screens use `clockAtMinutes`. */
export function hhmm(minutes: number): string {
  const minute = wrapMinutes(minutes);
  return `${twoDigits(Math.floor(minute / HOUR_MINUTES))}:${twoDigits(minute % HOUR_MINUTES)}`;
}

/** The next moment after `now` at which clocks show the hour and minute of `wakeTime`. */
export function nextWakeAlarm(wakeTime: Date, now = new Date()): Date {
  // Each day's time is built afresh: a day that skips the hour must not move the next day's alarm.
  const inDays = (days: number) =>
    new Date(now.getFullYear(), now.getMonth(), now.getDate() + days, wakeTime.getHours(), wakeTime.getMinutes());
  return inDays(0) > now ? inDays(0) : inDays(1);
}

/** A clock time for a picker, on a day of its own: today the clocks may skip it. */
export function clockDate(minutes: number): Date {
  return new Date(2001, 0, 1, 0, minutes);
}

/** The moment of that day at which clocks show the minute. */
export function atMinuteOfDay(day: Date, minutes: number): Date {
  return new Date(day.getFullYear(), day.getMonth(), day.getDate(), 0, minutes);
}
