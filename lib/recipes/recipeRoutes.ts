import { type Href, open } from "@/lib/app/navigation";

import type { Recipe } from "./recipe";

/** With `trial`, the page starts a seven-night test as soon as it has loaded. */
export function recipeRoute(id: string, trial = false): Href {
  return { pathname: "/recipe/[id]", params: trial ? { id, trial: "1" } : { id } };
}

export function editRecipe({ id }: Pick<Recipe, "id">): void {
  open({ pathname: "/recipe-editor", params: { id } });
}
