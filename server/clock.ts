import type { World } from "./world";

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
