import { asLifePlan, isLifeSleepGoal, LIFE_SLEEP_GOALS, type LifeGoal, type LifeSleepGoal } from "@/lib/life/lifePlan";

import type { Recipe } from "./recipe";
import type { RecipeTag } from "./vocabulary";

/** "sleep" are the recipes without a life plan; the others are the sleep goals that a recipe serves. */
export const RECIPE_CATEGORIES = ["sleep", ...LIFE_SLEEP_GOALS] as const;
export type RecipeCategory = (typeof RECIPE_CATEGORIES)[number];

const SLEEP_GOAL_TAGS: Record<LifeSleepGoal, readonly RecipeTag[]> = {
  slow_onset: ["fall_asleep", "stress", "screen"],
  night_waking: ["light_sleeper"],
  daytime_tired: [],
  irregular: ["night_owl", "weekend"],
};

/** For a life plan that names no sleep goal of its own. */
const SLEEP_GOAL_LIFE_GOALS: Partial<Record<LifeSleepGoal, LifeGoal>> = { daytime_tired: "energy" };

export const isSleepGoalTag = isLifeSleepGoal;

type Aims = Pick<Recipe, "tags" | "life">;

export function recipeServes(recipe: Aims, goal: LifeSleepGoal): boolean {
  if (recipe.tags.some((tag) => SLEEP_GOAL_TAGS[goal].includes(tag))) return true;
  const life = asLifePlan(recipe.life);
  if (!life) return false;
  return life.sleepGoal ? life.sleepGoal === goal : life.goal === SLEEP_GOAL_LIFE_GOALS[goal];
}

export function inCategory(recipe: Aims, category: RecipeCategory): boolean {
  return category === "sleep" ? asLifePlan(recipe.life) === null : recipeServes(recipe, category);
}
