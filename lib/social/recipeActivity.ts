import type { I18n } from "@/i18n/language";
import { sum } from "@/lib/numbers/averages";
import type { Recipe } from "@/lib/recipes/recipe";
import { recipeTitleText } from "@/lib/recipes/wording";

import type { RecipeActivity } from "./types";

/** The server's record with its titles in the reader's language; without one, what the recipes themselves tell. */
export function recipeActivity(sent: RecipeActivity | null, recipes: readonly Recipe[], t: I18n["t"]): RecipeActivity {
  if (!sent) {
    const adopters = sum(recipes.map((recipe) => recipe.adopters));
    return {
      count: recipes.length,
      adopters,
      comments: sum(recipes.map(({ reports }) => reports)),
      helped: 0,
      recent: [],
    };
  }
  const titles = new Map(recipes.map((recipe) => [recipe.id, recipeTitleText(recipe, t)]));
  const recent = sent.recent.map((one) => ({ ...one, recipeTitle: titles.get(one.recipeId) || one.recipeTitle }));
  return { ...sent, recent };
}
