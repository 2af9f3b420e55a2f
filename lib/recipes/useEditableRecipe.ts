import { useState } from "react";

import { AppError, isSessionExpired } from "@/lib/app/appError";
import { useRemoteResource } from "@/lib/app/remoteResource";

import { fetchRecipe } from "./api";
import { canEditRecipe, recipeWriteError } from "./ownRecipes";
import type { Recipe } from "./recipe";

async function fetchEditable(token: string, id: string, signal: AbortSignal): Promise<Recipe> {
  const recipe = await fetchRecipe(token, id, signal).catch((failure: unknown) => {
    throw isSessionExpired(failure) ? failure : new AppError(recipeWriteError(failure, "myrxLoadOneError"));
  });
  if (!canEditRecipe(recipe)) throw new AppError("myrxGone");
  return recipe;
}

/** An own recipe, read once: a connection that comes and goes doesn't disturb whoever edits it. */
export function useEditableRecipe(id: string | null | undefined) {
  const [reloads, setReloads] = useState(0);
  const [settled, setSettled] = useState(false);
  const { data, error, loading } = useRemoteResource({
    key: `editableRecipe:${id}:${reloads}`,
    fetch: (token, signal) => fetchEditable(token, id ?? "", signal),
    enabled: Boolean(id) && !settled,
  });
  if (settled !== (data !== null)) setSettled(data !== null);
  return { recipe: data, error, loading, reload: () => setReloads((count) => count + 1) };
}
