import { useState } from "react";

import type { TranslationKey } from "@/i18n/translate";
import { useSignedIn } from "@/lib/account/useSignedIn";
import { useScreenResource } from "@/lib/app/screenResource";

import { fetchRecipes, type RecipeSort } from "./api";
import type { RecipeCategory } from "./categories";
import { canEditRecipe } from "./ownRecipes";
import type { Recipe } from "./recipe";
import { useRemovedRecipes, withoutRecipes } from "./removedRecipes";

export type RecipeListState = {
  recipes: readonly Recipe[];
  loading: boolean;
  error: TranslationKey | null;
  reload: () => void;
  /** Loads again with the refresh indicator. */
  refresh: () => void;
  refreshing: boolean;
};

type ListSource = {
  key: string;
  enabled: boolean;
  fallback: TranslationKey;
  fetch: (token: string, signal: AbortSignal) => Promise<Recipe[]>;
};

const NONE: readonly Recipe[] = [];

function useRecipeList(source: ListSource): RecipeListState {
  const possible = useSignedIn() !== null && source.enabled;
  const removed = useRemovedRecipes();
  const [pulled, setPulled] = useState(false);
  const { data, error, loading, refresh } = useScreenResource({
    ...source,
    fetch: (token, signal) => source.fetch(token, signal).finally(() => signal.aborted || setPulled(false)),
  });
  return {
    recipes: withoutRecipes(data ?? NONE, removed),
    loading: loading || (possible && !data && !error),
    error,
    reload: refresh,
    refresh: () => {
      setPulled(possible);
      refresh();
    },
    refreshing: pulled && possible && !error,
  };
}

export function useRecipes(sort: RecipeSort, enabled: boolean, category?: RecipeCategory): RecipeListState {
  return useRecipeList({
    key: `recipes:${sort}:${category ?? "all"}`,
    enabled,
    fallback: "recipeLoadError",
    fetch: (token, signal) => fetchRecipes(token, sort, signal, undefined, category),
  });
}

export function useMyRecipes(): RecipeListState {
  const userId = useSignedIn()?.userId;
  return useRecipeList({
    key: `myRecipes:${userId}`,
    enabled: true,
    fallback: "myrxLoadError",
    fetch: async (token, signal) => (await fetchRecipes(token, "new", signal, userId)).filter(canEditRecipe),
  });
}
