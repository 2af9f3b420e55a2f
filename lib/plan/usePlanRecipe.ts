import { useRemoteResource } from "@/lib/app/remoteResource";
import { demoRecipe } from "@/lib/demo/demoRecipes";
import { isDemoId } from "@/lib/demo/demoSwitch";
import { fetchRecipe } from "@/lib/recipes/api";
import type { Recipe } from "@/lib/recipes/recipe";

/** The recipe that a plan came from; null for a guest, and whenever it can't be loaded. */
export function usePlanRecipe(id: string | null | undefined): Recipe | null {
  const { data } = useRemoteResource({
    key: `planRecipe:${id}`,
    fetch: (token, signal) => fetchRecipe(token, id ?? "", signal),
    enabled: Boolean(id) && !isDemoId(id),
    keepSession: true,
  });
  return data ?? demoRecipe(id ?? "");
}
