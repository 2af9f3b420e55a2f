import { QUESTION_IDS, type QuestionId } from "@/lib/habits/questions";
import { mean } from "@/lib/numbers/averages";

import { bestNightByDay } from "../accountNights";
import { sharedCheckins } from "../insights";
import type { World } from "../world";
import { diceFor } from "./dice";
import type { People } from "./people";

/** How often a habit is owned up to after a better night than usual, and after a worse one. */
export const SHARE_OF_YES: Record<QuestionId, readonly [good: number, poor: number]> = {
  woke: [0.2, 0.7],
  screen: [0.25, 0.7],
  caffeine: [0.1, 0.6],
  alcohol: [0.03, 0.45],
  exercise: [0.7, 0.2],
  stress: [0.15, 0.6],
  nap: [0.2, 0.25],
  lateMeal: [0.25, 0.45],
  warmRoom: [0.15, 0.35],
  // Too rare for a figure.
  water: [0.02, 0.04],
};

/** Most of the crowd share their mornings, three answers each. */
export function seedInsights(_world: World, { crowd }: People): void {
  const dice = diceFor("check-ins");
  for (const account of crowd.filter(() => dice.chance(0.85))) {
    const nights = bestNightByDay(account);
    const usual = mean([...nights.values()].map(({ score }) => score)) ?? 0;
    for (const [day, { score }] of nights) {
      const first = dice.whole(0, QUESTION_IDS.length - 1);
      const asked = [...QUESTION_IDS, ...QUESTION_IDS].slice(first, first + 3);
      const answer = (id: QuestionId) => (dice.chance(SHARE_OF_YES[id][score >= usual ? 0 : 1]) ? "yes" : "no");
      sharedCheckins(account).set(day, Object.fromEntries(asked.map((id) => [id, answer(id)])));
    }
  }
}
