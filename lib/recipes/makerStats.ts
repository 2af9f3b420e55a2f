import type { SleepSummary } from "@/lib/night/types";
import { HOUR } from "@/lib/time/durations";

import type { Recipe } from "./recipe";

/** The counts are null while the server hasn't told them. */
export type RecipeMakerStats = { recipes: number | null; adopters: number | null; sleepHours: number };

/** Whom the images of a recipe show. */
export type RecipeMaker = { stats: RecipeMakerStats; maker: string | null; buddyId?: string | null };

const total = (values: readonly number[]) => values.reduce((sum, value) => (value > 0 ? sum + value : sum), 0);

export function makerStats(
  recipes: readonly Pick<Recipe, "adopters">[] | null,
  nights: readonly Pick<SleepSummary, "captureMode" | "sleepMs">[],
): RecipeMakerStats {
  const slept = nights.filter(({ captureMode }) => captureMode !== "mock").map(({ sleepMs }) => sleepMs ?? 0);
  return {
    recipes: recipes && recipes.length,
    adopters: recipes && total(recipes.map(({ adopters }) => adopters)),
    sleepHours: Math.round(total(slept) / HOUR),
  };
}
