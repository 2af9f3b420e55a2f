import { present } from "@/lib/numbers/averages";
import { minutesOf, wrapMinutes } from "@/lib/time/clockTime";
import { dayStamp, type DayKey } from "@/lib/time/dayKeys";
import { MINUTE } from "@/lib/time/durations";

import { type LifeBlockKind, type LifePlan } from "./lifePlan";

/** Four in the morning, when nothing else tells the days apart. */
const DEFAULT_BOUNDARY = 240;
const KEPT_SHARE = 0.6;

/** `time` is the clock time at which a block was done. */
export type LifeMark = { status: "done" | "skipped"; time?: string };
export type LifeDay = { marks: Record<string, LifeMark>; total: number };
export type LifeLog = { days: Record<DayKey, LifeDay> };
export type LifeTracker = { plans: Record<string, LifeLog> };

export type Drink = "coffee" | "tea" | "matcha" | "energy";
export type CaffeineLog = { entries: { at: string; drink: Drink; mg: number }[] };

/** The key of a plan's log. */
export function lifePlanKey({ goal, sleepGoal }: LifePlan): string {
  return sleepGoal || goal;
}

export function logOf(tracker: LifeTracker, key: string): LifeLog {
  return tracker.plans[key] ?? { days: {} };
}

/** The minute of the day at which a plan's day turns: in the middle of the night that the plan leaves free. */
export function dayBoundary({ blocks }: LifePlan): number {
  const timeOf = (kind: LifeBlockKind) =>
    blocks.map((block) => (block.kind === kind ? minutesOf(block.time) : null)).find(present);
  const times = [...new Set(blocks.map(({ time }) => minutesOf(time)).filter(present))].sort((a, b) => a - b);
  const gaps = times.map((start, place) => {
    const end = times[(place + 1) % times.length] ?? start;
    // A single time leaves the whole day free.
    return { start, end, width: wrapMinutes(end - start) || 1_440 };
  });
  const [wake, winddown] = [timeOf("wake"), timeOf("winddown")];
  const widest = [...gaps].sort((a, b) => b.width - a.width)[0];
  const night = gaps.find(({ end }) => end === wake) ?? gaps.find(({ start }) => start === winddown) ?? widest;
  return night ? wrapMinutes(night.start + Math.floor(night.width / 2)) : DEFAULT_BOUNDARY;
}

/** The plan's day that an instant belongs to; `boundary` is the plan's `dayBoundary`. */
export function planDay(instant: Date | number, boundary: number): DayKey {
  return dayStamp(Number(instant) - boundary * MINUTE);
}

/** One key for the marks of each block, in their order. */
export function blockKeys({ blocks }: LifePlan): string[] {
  const seen = new Map<string, number>();
  return blocks.map(({ kind, item = "-" }) => {
    const name = `${kind}.${item}`;
    const earlier = seen.get(name) ?? 0;
    seen.set(name, earlier + 1);
    return `${name}.${earlier}`;
  });
}

/** Whether enough of a day's blocks were done; null for a day without marks. */
export function dayKept(day: LifeDay | undefined): boolean | null {
  const marks = Object.values(day?.marks ?? {});
  if (!day || marks.length === 0) return null;
  const done = marks.filter(({ status }) => status === "done").length;
  const skipped = marks.length - done;
  return done >= 1 && done >= KEPT_SHARE * Math.max(1, day.total - skipped);
}
