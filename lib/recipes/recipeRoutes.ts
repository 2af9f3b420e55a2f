import { type Href, open } from "@/lib/app/navigation";

import type { Recipe } from "./recipe";

/** New at each start, so that no link from outside can know it. */
const RUN_MARK = Math.random().toString(36).slice(2);

/** With `trial`, the page starts a seven-night test as soon as it has loaded. */
export function recipeRoute(id: string, trial = false): Href {
  return { pathname: "/recipe/[id]", params: trial ? { id, trial: "1", run: RUN_MARK } : { id } };
}

/** A test changes the bedtime plan without a question, so only a route made by `recipeRoute` may ask for one. */
export function asksForTrial({ trial, run }: { trial?: string; run?: string }): boolean {
  return trial === "1" && run === RUN_MARK;
}

export function editRecipe({ id }: Pick<Recipe, "id">): void {
  open({ pathname: "/recipe-editor", params: { id } });
}
