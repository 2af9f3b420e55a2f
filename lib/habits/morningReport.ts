import type { ActiveSleepSession } from "@/lib/night/types";
import { startOfLocalDay } from "@/lib/time/dayKeys";
import { MINUTE } from "@/lib/time/durations";

const AFTER_ALARM_MS = 15 * MINUTE;
/** Earlier nobody has slept. */
const SHORTEST_WAIT_MS = 240 * MINUTE;

function atHalfPastEight(start: Date, days: number): Date {
  const morning = startOfLocalDay(start, days);
  morning.setHours(8, 30);
  return morning;
}

/** When to say that the report of the running night is ready; null when there is nothing left to say. */
export function morningReportAt(
  recording: Pick<ActiveSleepSession, "startedAt" | "alarmAt"> | null,
  now: Date,
): Date | null {
  const start = new Date(recording?.startedAt ?? NaN);
  if (Number.isNaN(start.getTime())) return null;
  const alarm = new Date(recording?.alarmAt ?? NaN);
  let due = new Date(alarm.getTime() + AFTER_ALARM_MS);
  if (!(alarm > start)) {
    const sameDay = atHalfPastEight(start, 0);
    const slept = sameDay.getTime() - start.getTime() >= SHORTEST_WAIT_MS;
    due = slept ? sameDay : atHalfPastEight(start, 1);
  }
  return due > now ? due : null;
}
