import { dayStamp, type DayKey } from "@/lib/time/dayKeys";
import { MINUTE } from "@/lib/time/durations";
import { zoneOffsetMinutes } from "@/lib/time/zoneOffset";

import type { SleepSummary } from "./types";

export type Ended = Pick<SleepSummary, "endedAt" | "utcOffsetMin">;
type Slept = Ended & Pick<SleepSummary, "startedAt" | "wholeSleep">;

/**
 * How many minutes ahead of UTC the clocks were where a night ended; undefined where nobody knows, or where they were
 * those of the zone, by default the device's.
 */
export function offsetAway(
  { endedAt, utcOffsetMin }: { endedAt: string | Date; utcOffsetMin?: number },
  timeZone?: string,
): number | undefined {
  return utcOffsetMin === zoneOffsetMinutes(new Date(endedAt).getTime(), timeZone) ? undefined : utcOffsetMin;
}

/**
 * A moment of a night as a date whose clock time and day are those that the clocks showed where the night ended; the
 * device's own for nights that don't know. Every clock time of a night is read here, whether for a rule or a screen.
 */
export function nightClock(night: Ended, instant: string | number): Date {
  const moment = new Date(instant);
  const ahead = offsetAway(night);
  if (ahead === undefined) return moment;
  const there = new Date(moment.getTime() + ahead * MINUTE);
  const [year, month, day] = [there.getUTCFullYear(), there.getUTCMonth(), there.getUTCDate()];
  return new Date(year, month, day, there.getUTCHours(), there.getUTCMinutes(), there.getUTCSeconds());
}

/**
 * A night that keeps its clocks: where nobody knows them any more, those of now, or of a zone, are the likeliest.
 * Once kept, they stay when its sleeper travels on.
 */
export function withClocks<Night extends Ended>(night: Night, timeZone?: string): Night {
  if (night.utcOffsetMin !== undefined) return night;
  return { ...night, utcOffsetMin: zoneOffsetMinutes(Date.parse(night.endedAt), timeZone) };
}

/** When the recording of a night ended. */
export function endClock(night: Ended): Date {
  return nightClock(night, night.endedAt);
}

/** The day on which a night ended. */
export function nightDay(night: Ended): DayKey {
  return dayStamp(endClock(night));
}

/** When its sleeper went to bed, for a piece of a sleep that of the first piece. */
export function bedtimeClock(night: Slept): Date {
  return nightClock(night, night.wholeSleep?.startedAt ?? night.startedAt);
}

/** When its sleeper got up, for a piece of a sleep that of the last piece. */
export function wakeUpClock(night: Slept): Date {
  return nightClock(night, night.wholeSleep?.endedAt ?? night.endedAt);
}
