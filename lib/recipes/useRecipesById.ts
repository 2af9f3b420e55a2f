import { useEffect, useState } from "react";

import { demoRecipe } from "@/lib/demo/demoRecipes";
import { isDemoId } from "@/lib/demo/demoSwitch";
import { present } from "@/lib/numbers/averages";

import { fetchRecipe } from "./api";
import type { Recipe } from "./recipe";

async function lookUp(id: string, token: string | undefined, signal: AbortSignal): Promise<Recipe | null> {
  if (isDemoId(id)) return demoRecipe(id);
  return token ? fetchRecipe(token, id, signal).catch(() => null) : null;
}

/** Fills once every id has its answer; a recipe that can't be loaded is missing. */
export function useRecipesById(ids: readonly string[], token: string | undefined): ReadonlyMap<string, Recipe> {
  const [recipes, setRecipes] = useState(() => new Map<string, Recipe>());
  const key = [...new Set(ids)].join(",");

  useEffect(() => {
    if (key === "") return undefined;
    const cancel = new AbortController();
    void Promise.all(key.split(",").map((id) => lookUp(id, token, cancel.signal))).then((found) => {
      if (!cancel.signal.aborted) setRecipes(new Map(found.filter(present).map((recipe) => [recipe.id, recipe])));
    });
    return () => cancel.abort();
  }, [key, token]);

  return recipes;
}
