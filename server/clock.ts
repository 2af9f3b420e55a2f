import { type DayKey, dayStamp } from "@/lib/time/dayKeys";
import { MINUTE } from "@/lib/time/durations";

import type { World } from "./world";

/** A phone's clock may run a little ahead. */
const SLACK_MS = 5 * MINUTE;
/** Where each day begins first. */
const EARLIEST_ZONE = "Pacific/Kiritimati";

export function moveClock(world: World, byMs: number): void {
  world.clockAheadMs += byMs;
}

/** The clock runs on from there. */
export function setClock(world: World, to: Date | number | string): void {
  world.clockAheadMs = new Date(to).getTime() - Date.now();
}

/** Lets a seed do something in the past by the server's ordinary rules. */
export function atTime<T>(world: World, instant: Date | number | string, act: () => T): T {
  const { now } = world;
  world.now = () => new Date(instant);
  try {
    return act();
  } finally {
    world.now = now;
  }
}

export function hasCome(world: World, instant: string): boolean {
  return Date.parse(instant) <= world.now().getTime() + SLACK_MS;
}

/** Whether it is that day already anywhere on earth. */
export function dayHasCome(world: World, day: DayKey): boolean {
  return day <= dayStamp(world.now().getTime() + SLACK_MS, EARLIEST_ZONE);
}
