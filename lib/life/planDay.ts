import { present } from "@/lib/numbers/averages";
import { atMinuteOfDay, minuteOfDay, minutesOf, wrapMinutes } from "@/lib/time/clockTime";
import { addCalendarDays, dateOfDay, type DayKey, dayStamp } from "@/lib/time/dayKeys";
import { DAY_MINUTES } from "@/lib/time/durations";

import type { LifeBlockKind, LifePlan } from "./lifePlan";

/** Four in the morning, when nothing else tells the days apart. */
const DEFAULT_BOUNDARY = 240;
const SHORTEST_NIGHT_MIN = 180;

/** The minute of the day at which a plan's day turns: in the middle of the night that the plan leaves free. */
export function dayBoundary({ blocks }: LifePlan): number {
  const timeOf = (kind: LifeBlockKind) =>
    blocks.map((block) => (block.kind === kind ? minutesOf(block.time) : null)).find(present);
  const times = [...new Set(blocks.map(({ time }) => minutesOf(time)).filter(present))].sort((a, b) => a - b);
  const gaps = times.map((start, place) => {
    const end = times[(place + 1) % times.length] ?? start;
    // A single time leaves the whole day free.
    return { start, end, width: wrapMinutes(end - start) || DAY_MINUTES };
  });
  const [wake, winddown] = [timeOf("wake"), timeOf("winddown")];
  const widest = [...gaps].sort((a, b) => b.width - a.width)[0];
  // Somebody may get up after the day's first blocks, or begin to wind down before its last.
  const nights = gaps.filter(({ width }) => width >= SHORTEST_NIGHT_MIN);
  const night = nights.find(({ end }) => end === wake) ?? nights.find(({ start }) => start === winddown) ?? widest;
  return night ? wrapMinutes(night.start + Math.floor(night.width / 2)) : DEFAULT_BOUNDARY;
}

/** The plan's day that an instant belongs to; `boundary` is the plan's `dayBoundary`. */
export function planDay(instant: Date | number, boundary: number): DayKey {
  return addCalendarDays(dayStamp(instant), minuteOfDay(new Date(instant)) < boundary ? -1 : 0);
}

/** How far into the plan's day a minute of the clock lies. */
export function along(minute: number, boundary: number): number {
  return wrapMinutes(minute - boundary);
}

/** When clocks show `minute` in a plan's day; before the boundary that is on the next date. */
export function blockDate(day: DayKey, minute: number, boundary: number): Date {
  return atMinuteOfDay(dateOfDay(day), boundary + along(minute, boundary));
}
