import { diceFrom, soundsIn, spellsOf } from "@/lib/demo/madeUpSleep";
import { EMPTY_EVENT_COUNTS } from "@/lib/night/types";
import { sum } from "@/lib/numbers/averages";
import { DAY, MINUTE } from "@/lib/time/durations";

import { createNightListener } from "./nightListener";
import type { DetectedEvent, NightReading } from "./types";

/** Made-up sounds have no clips, so they stay too unsure to take the highlights from what was really heard. */
const FAINT = 0.3;
/** Who sleeps for less is not heard. */
const HEARD_MINUTES = 120;

/** Spreads neighbouring numbers far apart. */
const SPREAD = 2_654_435_761;

/** The same for every night that begins within one day. */
function pastNight(startedAt: number, pastMs: number) {
  const dice = diceFrom(Math.imul(Math.floor(startedAt / DAY), SPREAD));
  const asleepMs = Math.min(dice.whole(7, 26) * MINUTE, pastMs);
  const awakenings = dice.whole(0, 3);
  const awakeningsMs = awakenings * dice.whole(3, 7) * MINUTE;
  const minutes = Math.floor((pastMs - asleepMs) / MINUTE);
  const spells = minutes < HEARD_MINUTES ? [] : spellsOf(dice, minutes, { snores: dice.chance(0.5), restless: false });
  const events = spells
    .flatMap((spell) =>
      soundsIn(spell).map(({ kind, afterMs, durationMs }): DetectedEvent => {
        const startedMs = Math.round(asleepMs + spell[0] * MINUTE + afterMs);
        return { kind, startedMs, durationMs, confidence: FAINT };
      }),
    )
    .sort((a, b) => a.startedMs - b.startedMs);
  const snoreMs = sum(events.map(({ kind, durationMs }) => (kind === "snore" ? durationMs : 0)));
  const quietRatio = (dice.around(945, 35) - (snoreMs > 0 ? 35 : 0)) / 1000;
  return { asleepMs, awakenings, awakeningsMs, events, snoreMs, quietRatio };
}

/**
 * For work at a desk: a night that began long ago and was slept through, so that a whole one needs no
 * eight hours. From now on the real detector listens.
 */
export function listenSince(startedAt: number, now = Date.now()): typeof createNightListener {
  const pastMs = now - startedAt;
  const past = pastNight(startedAt, pastMs);
  const later = (event: DetectedEvent) => ({ ...event, startedMs: event.startedMs + pastMs });
  return (options) => {
    const listener = createNightListener({ ...options, onEvent: (event) => options.onEvent?.(later(event)) });

    const counts = () => {
      const all = { ...EMPTY_EVENT_COUNTS, ...listener.counts() };
      for (const { kind } of past.events) all[kind] += 1;
      return all;
    };

    const complete = (present: NightReading): NightReading => {
      const { asleepMs, awakenings, awakeningsMs, quietRatio } = past;
      const durationMs = pastMs + present.durationMs;
      const sleepMs = Math.max(0, durationMs - asleepMs - awakeningsMs - present.unobservedMs);
      const snoreMs = present.snoreMs + past.snoreMs;
      return {
        ...present,
        durationMs,
        sleepMs,
        asleepMs,
        awakeMs: durationMs,
        analyzedMs: pastMs + present.analyzedMs,
        quietRatio,
        snoreMs,
        eventCounts: counts(),
        events: [...past.events, ...present.events.map(later)],
        analysis: options.v2 ? "v2" : undefined,
        analysisFallback: undefined,
        shadowDiff: present.shadowDiff && {
          ...present.shadowDiff,
          v1: { sleepMs, snoreMs },
          v2: { sleepMs, snoreMs, awakenings, awakeningsMs },
        },
      };
    };

    return { ...listener, counts, read: () => complete(listener.read()), finish: () => complete(listener.finish()) };
  };
}
