import type { SleepEventKind } from "@/lib/night/types";
import { MINUTE, SECOND } from "@/lib/time/durations";

/** When it begins, how many minutes it lasts, and of which sound it has how many, of so many seconds each. */
export type Spell<Start = number> = [
  from: Start,
  minutes: number,
  kind: SleepEventKind,
  count: number,
  seconds: number,
];

export type Dice = ReturnType<typeof diceFrom>;

/** Chance that falls the same way for the same start. */
export function diceFrom(start: number) {
  let state = start >>> 0;
  const next = () => {
    state = (Math.imul(state, 1_664_525) + 1_013_904_223) >>> 0;
    return state / 2 ** 32;
  };
  const whole = (least: number, most: number) => least + Math.floor(next() * (most - least + 1));
  return {
    whole,
    chance: (share: number) => next() < share,
    /** Within `spread` of the middle, and mostly near it. */
    around: (middle: number, spread: number) => Math.round(middle + (next() - next()) * spread),
    pick<T>(choices: readonly T[]): T {
      const choice = choices[whole(0, choices.length - 1)];
      if (choice === undefined) throw new Error("There is nothing to pick from.");
      return choice;
    },
  };
}

/** What is heard of somebody who sleeps for so many minutes, at least two hours; counted from falling asleep. */
export function spellsOf(dice: Dice, minutes: number, { snores, restless }: { snores: boolean; restless: boolean }) {
  const sometime = () => dice.whole(20, minutes - 90);
  const spells: Spell[] = [[15, minutes - 30, "movement", dice.whole(3, 8) + (restless ? 7 : 0), 5]];
  if (snores) spells.push([sometime(), dice.whole(25, 80), "snore", dice.whole(6, 30), dice.whole(9, 40)]);
  if (dice.chance(0.15)) spells.push([sometime(), 40, "cough", dice.whole(1, 3), 1]);
  if (dice.chance(0.1)) spells.push([sometime(), 20, "talk", dice.whole(1, 2), 4]);
  if (dice.chance(restless ? 0.7 : 0.25)) spells.push([sometime(), 80, "noise", dice.whole(1, 4), 3]);
  return spells;
}

/** The same number for the same place in a row, from 0 to 1, with no pattern that an eye would see. */
function scatter(place: number): number {
  return (place * 0.618034 + 0.37) % 1;
}

/** The single sounds of a spell; `afterMs` counts from its beginning. */
export function soundsIn([, minutes, kind, count, seconds]: Spell<unknown>) {
  return Array.from({ length: count }, (_, place) => ({
    kind,
    afterMs: (minutes * MINUTE * (place + scatter(place))) / count,
    durationMs: Math.round(seconds * SECOND * (0.7 + 0.6 * scatter(place + seconds))),
    confidence: 0.58 + 0.4 * scatter(place + count),
  }));
}
