import type { I18n } from "@/i18n/language";
import type { TranslationKey } from "@/i18n/translate";
import { signed } from "@/lib/numbers/signed";

import type { Recipe, Routine } from "./recipe";
import type { RecipeTag } from "./vocabulary";
import { titleMinutes } from "./wording";

/** Shown after a "#". */
const RECIPE_TAG_LABELS: Record<RecipeTag, TranslationKey> = {
  fall_asleep: "recipeTagFallAsleep",
  night_owl: "recipeTagNightOwl",
  light_sleeper: "recipeTagLightSleeper",
  stress: "recipeTagStress",
  screen: "recipeTagScreen",
  weekend: "recipeTagWeekend",
};

export function recipeMinutes({ items }: Pick<Routine, "items">): number {
  return titleMinutes(items);
}

export function recipeLength(t: I18n["t"], recipe: Pick<Routine, "items">): string {
  return t("recipeCardLength", {
    value0: recipeMinutes(recipe),
    value1: recipe.items.length,
    count: recipe.items.length,
  });
}

export function recipeOutcome({ t, formatNumber }: Pick<I18n, "t" | "formatNumber">, recipe: Recipe): string {
  if (recipe.adopters === 0) return t("recipeNoAdopters");
  const value0 = formatNumber(recipe.adopters);
  if (recipe.avgDelta === null) return t("recipeMeasuring", { value0 });
  return t("recipeOutcome", { value0, value1: signed(recipe.avgDelta), count: Math.abs(recipe.avgDelta) });
}

export function authorTestLine(t: I18n["t"], { authorTest }: Recipe): string | null {
  if (!authorTest) return null;
  const { nights: value0, delta } = authorTest;
  return delta === null
    ? t("recipeAuthorTest", { value0 })
    : t("recipeAuthorTestDelta", { value0, value1: signed(delta) });
}

export function authorSleepLine(t: I18n["t"], { author: { avg30 } }: Recipe): string | null {
  return typeof avg30 === "number" ? t("recipeAuthorAvg30", { value0: avg30 }) : null;
}

export function trialsLine(t: I18n["t"], { trials }: Recipe): string | null {
  if (!trials?.finished) return null;
  const { finished: value0, avgDelta } = trials;
  if (avgDelta === null) return t("recipeTrialsCommunity", { value0, count: value0 });
  return t("recipeTrialsCommunityDelta", { value0, value1: signed(avgDelta), count: value0 });
}

export function hashTag(t: I18n["t"], tag: RecipeTag): string {
  return `#${t(RECIPE_TAG_LABELS[tag])}`;
}
