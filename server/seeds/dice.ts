import { createHash } from "node:crypto";

export type Dice = ReturnType<typeof diceFor>;

/** Chance that falls the same way for the same name, so that a seed is the same on every start. */
export function diceFor(name: string) {
  let state = createHash("sha256").update(name).digest().readUInt32BE();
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
