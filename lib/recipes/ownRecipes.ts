import type { TranslationKey } from "@/i18n/translate";
import { ApiError, AppError, isGone } from "@/lib/app/appError";
import { asLifePlan } from "@/lib/life/lifePlan";
import type { BedtimePlan } from "@/lib/plan/bedtimePlan";
import { clampMix } from "@/lib/sound/mix";

import type { RecipeDraft } from "./draft";
import type { Recipe, Routine } from "./recipe";
import { asNoteIds } from "./vocabulary";
import { effectiveTitleStyle } from "./wording";

export function canEditRecipe(recipe: Pick<Recipe, "mine" | "status"> | null | undefined): boolean {
  return recipe?.mine === true && recipe.status !== "hidden";
}

/** Shares no object with the recipe. An older free-text title or note is left behind. */
export function draftFromRecipe(recipe: Recipe): RecipeDraft {
  const routine: Routine = {
    items: recipe.items.map(({ id, offset }) => ({ id, offset })),
    breathing: recipe.breathing && { ...recipe.breathing },
    sound: recipe.sound && clampMix(recipe.sound),
    tags: [...recipe.tags],
  };
  return {
    ...routine,
    titleTpl: { id: effectiveTitleStyle(recipe.titleTpl?.id, routine) },
    name: recipe.name ?? null,
    noteTpl: asNoteIds(recipe.noteTpl) ?? [],
    generated: recipe.generated,
    life: asLifePlan(recipe.life),
  };
}

export function planUsesRecipe(plan: Pick<BedtimePlan, "recipeId"> | null | undefined, recipeId: string): boolean {
  return Boolean(plan?.recipeId) && plan?.recipeId === recipeId;
}

/** The text for a failure to load, save or delete an own recipe. */
export function recipeWriteError(failure: unknown, fallback: TranslationKey): TranslationKey {
  if (isGone(failure)) return "myrxGone";
  if (failure instanceof ApiError && failure.status >= 500) return fallback;
  if (failure instanceof AppError) return failure.translationKey;
  const unanswered = failure instanceof Error && /^(TypeError|AbortError)|fetch failed/.test(String(failure));
  return unanswered ? "networkError" : fallback;
}
