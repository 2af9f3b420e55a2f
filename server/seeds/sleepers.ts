import { spellsOf } from "@/lib/demo/madeUpSleep";
import type { SleepSummary } from "@/lib/night/types";
import { DAY_MINUTES, HOUR_MINUTES } from "@/lib/time/durations";
import { type Clock, eveningOf, MORNING_OVER_HOUR, type Told, toldNight } from "@/testing/sampleNights";

import { diceFor } from "./dice";

/** How somebody tends to sleep. */
export type Sleeper = {
  name: string;
  /** On a weekday, in minutes from midnight: -60 is 23:00. */
  bedtime: number;
  hoursInBed: number;
  /** The share of nights with snoring, and of those that go badly. */
  snoring: number;
  restless: number;
};

const LAST_NIGHT_OVER = MORNING_OVER_HOUR * HOUR_MINUTES - 5;
const LATEST_RISE = 11 * HOUR_MINUTES;

function clock(minutes: number): Clock {
  const ofDay = (minutes + DAY_MINUTES) % DAY_MINUTES;
  return `${Math.floor(ofDay / HOUR_MINUTES)}:${ofDay % HOUR_MINUTES}`;
}

/** One of the sleeper's nights, with its sounds; later and longer before a free day. */
export function nightOf(sleeper: Sleeper, now: Date, nightsAgo: number): SleepSummary {
  const dice = diceFor(`${sleeper.name}:${nightsAgo}`);
  const evening = eveningOf(now, nightsAgo);
  const weekend = evening.getDay() >= 5;
  const bad = dice.chance(sleeper.restless);
  const bed = dice.around(sleeper.bedtime + (weekend ? 50 : 0) + (bad ? 25 : 0), 45);
  const rise = sleeper.bedtime + sleeper.hoursInBed * HOUR_MINUTES + (weekend ? 75 : 0);
  const up = Math.min(dice.around(rise, 35), nightsAgo === 0 ? LAST_NIGHT_OVER : LATEST_RISE);
  const asleep = bed + (bad ? dice.whole(22, 42) : dice.whole(7, 26));
  const woke = up - dice.whole(2, 14);
  const awakenings = bad ? dice.whole(3, 5) : dice.whole(0, 3);
  const snores = dice.chance(sleeper.snoring);
  const told: Told = {
    bed: clock(bed),
    asleep: clock(asleep),
    woke: clock(woke),
    up: clock(up),
    awakenings,
    awakeMinutes: awakenings * dice.whole(3, 7),
    quietRatio: (dice.around(bad ? 870 : 945, 35) - (snores ? 35 : 0)) / 1000,
    sounds: spellsOf(dice, woke - asleep, { snores, restless: bad }).map(([from, ...spell]) => [
      clock(asleep + from),
      ...spell,
    ]),
  };
  return toldNight(sleeper.name.toLowerCase(), told, evening);
}
