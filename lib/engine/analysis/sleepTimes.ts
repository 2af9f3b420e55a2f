import { MINUTE } from "@/lib/time/durations";

import type { DetectedEvent } from "../types";

/** This long without a sign of being awake means asleep. */
const SETTLED_MINUTES = 15;

export type SleepTimes = {
  asleepMs: number | null;
  awakeMs: number | null;
  sleepMs: number;
  awakenings: number;
  awakeningsMs: number;
};

const NO_SLEEP: SleepTimes = { asleepMs: null, awakeMs: null, sleepMs: 0, awakenings: 0, awakeningsMs: 0 };

/** How strongly a minute full of this speaks for being awake; snoring speaks against it. */
const UNREST: Record<DetectedEvent["kind"], number> = {
  talk: 8,
  movement: 5,
  noise: 2,
  cough: 3,
  snore: -3,
  breath_irregular: -1,
};
/** A single short event counts as this much of its minute at least. */
const LEAST_MS = 4_000;
/** What the minutes before and after tell of this one, as in studies of wrist movement; the last is its own. */
const BEFORE = [0.08, 0.12, 0.2, 0.3];
const OWN = 1;
const AFTER = [0.3, 0.2];
const AWAKE = 0.35;
const ONSET_MINUTES = 10;
const DOZING_MINUTES = 5;
const LAST_MINUTES = 5;
const AWAKENING_MINUTES = 2;

/**
 * What each minute of the night sounded like, and from that when the person slept.
 * One number a minute: a night of eight hours is 480 of them.
 */
export class SleepMinutes {
  private readonly unrest: number[] = [];
  private readonly lost: number[] = [];

  add({ kind, startedMs, durationMs }: DetectedEvent): void {
    for (let left = Math.max(durationMs, LEAST_MS), at = startedMs; left > 0;) {
      const minute = Math.floor(at / MINUTE);
      const here = Math.min(left, (minute + 1) * MINUTE - at);
      this.unrest[minute] = (this.unrest[minute] ?? 0) + (here / MINUTE) * UNREST[kind];
      left -= here;
      at += here;
    }
  }

  /** Nothing was heard in this time, so nothing is known of it. */
  lose(fromMs: number, toMs: number): void {
    for (let at = fromMs; at < toMs;) {
      const minute = Math.floor(at / MINUTE);
      const next = Math.min(toMs, (minute + 1) * MINUTE);
      this.lost[minute] = (this.lost[minute] ?? 0) + next - at;
      at = next;
    }
  }

  /** The simple reading: from the first long calm to the end of the last one. */
  simple(durationMs: number): SleepTimes {
    let asleep = -1;
    let awake = -1;
    let calmSince = 0;
    const minutes = Math.ceil(durationMs / MINUTE);
    for (let minute = 0; minute <= minutes; minute++) {
      if (minute < minutes && (this.unrest[minute] ?? 0) < AWAKE) continue;
      if (minute - calmSince >= SETTLED_MINUTES) {
        if (asleep < 0) asleep = calmSince;
        awake = minute;
      }
      calmSince = minute + 1;
    }
    if (asleep < 0) return NO_SLEEP;
    const asleepMs = asleep * MINUTE;
    const awakeMs = Math.min(durationMs, awake * MINUTE);
    return { ...NO_SLEEP, asleepMs, awakeMs, sleepMs: awakeMs - asleepMs - this.lostBetween(asleepMs, awakeMs) };
  }

  /** The closer reading: every minute in the light of its neighbours, with the times awake in between. */
  close(durationMs: number): SleepTimes {
    const minutes = Math.ceil(durationMs / MINUTE);
    const sleeping = Array.from({ length: minutes }, (_, minute) => this.isAsleep(minute));
    const heard = sleeping.map((asleep, minute) => asleep && !this.isLost(minute));
    const calm = (minutesOf: boolean[], from: number, length: number) =>
      from >= 0 && from + length <= minutes && minutesOf.slice(from, from + length).every(Boolean);
    const settled = heard.findIndex((_, from) => calm(heard, from, ONSET_MINUTES));
    if (settled < 0) return NO_SLEEP;
    // Nobody falls asleep at once, but whoever snores sleeps.
    let onset = settled;
    while (onset < settled + DOZING_MINUTES && (this.unrest[onset] ?? 0) >= 0) onset += 1;
    let end = minutes;
    while (!calm(sleeping, end - LAST_MINUTES, LAST_MINUTES)) end -= 1;
    const asleepMs = onset * MINUTE;
    const awakeMs = Math.min(durationMs, end * MINUTE);
    let awakenings = 0;
    let awakeningsMs = 0;
    for (let minute = onset, since = onset; minute < end; minute++) {
      if (!sleeping[minute]) continue;
      if (minute - since >= AWAKENING_MINUTES) {
        awakenings += 1;
        awakeningsMs += (minute - since) * MINUTE;
      }
      since = minute + 1;
    }
    const slept = awakeMs - asleepMs - awakeningsMs - this.lostBetween(asleepMs, awakeMs);
    return { asleepMs, awakeMs, sleepMs: Math.max(0, slept), awakenings, awakeningsMs };
  }

  private isLost(minute: number): boolean {
    return (this.lost[minute] ?? 0) > MINUTE / 2;
  }

  private isAsleep(minute: number): boolean {
    // Where nothing was heard, nothing says that anybody woke.
    if (this.isLost(minute)) return true;
    let unrest = OWN * (this.unrest[minute] ?? 0);
    // However loud a single minute was, it doesn't make its neighbours restless alone.
    const near = (other: number) => Math.max(0, Math.min(1, this.unrest[other] ?? 0));
    BEFORE.forEach((weight, i) => (unrest += weight * near(minute - BEFORE.length + i)));
    AFTER.forEach((weight, i) => (unrest += weight * near(minute + 1 + i)));
    return unrest < AWAKE;
  }

  private lostBetween(fromMs: number, toMs: number): number {
    let sum = 0;
    for (let minute = Math.floor(fromMs / MINUTE); minute * MINUTE < toMs; minute++) {
      sum += this.lost[minute] ?? 0;
    }
    return Math.min(sum, toMs - fromMs);
  }
}
