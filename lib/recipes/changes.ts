import { goneAs, isGone } from "@/lib/app/appError";
import { confirmed } from "@/lib/http/confirmed";
import { asLifePlan } from "@/lib/life/lifePlan";

import {
  adoptRecipe,
  fetchRecipe,
  fetchRecipes,
  fetchReports,
  hideRecipe,
  postReport,
  publishRecipe,
  tipRecipe,
  updateRecipe,
} from "./api";
import { normaliseDraft, type RecipeDraft } from "./draft";
import { draftFromRecipe } from "./ownRecipes";
import type { Recipe } from "./recipe";
import { type RecipeReport, sameVerdict, type Verdict } from "./reports";

/** For somebody else's recipe. */
export const sayIfGone = goneAs("recipeGone");

/** Gives the amount that was booked. */
export function giveTip(token: string, id: string, amount: number): Promise<number> {
  const give = () => tipRecipe(token, id, amount).then((tip) => tip.amount);
  const find = async () => (await fetchRecipe(token, id)).you?.tipped ?? null;
  return confirmed(give, find, `tip ${id}`).catch(sayIfGone);
}

export function adopt(token: string, { id, adopted }: Pick<Recipe, "id" | "adopted">): Promise<true> {
  const call = () => adoptRecipe(token, id).then((): true => true);
  // One that was adopted before says nothing about this time.
  const find = async () => (!adopted && (await fetchRecipe(token, id)).adopted ? true : null);
  return confirmed(call, find).catch(sayIfGone);
}

export function sendReport(token: string, id: string, verdict: Verdict): Promise<RecipeReport> {
  const find = async () => {
    const { reports } = await fetchReports(token, id);
    return reports.find((report) => report.mine && sameVerdict(report, verdict)) ?? null;
  };
  return confirmed(() => postReport(token, id, verdict.feeling, verdict.phrases), find).catch(sayIfGone);
}

const contentOf = (draft: RecipeDraft) =>
  JSON.stringify([normaliseDraft({ ...draft, generated: draft.generated === true }), asLifePlan(draft.life)]);
const holds = (recipe: Recipe, draft: RecipeDraft) => contentOf(draftFromRecipe(recipe)) === contentOf(draft);

/** Nobody can publish the same recipe twice, so one that is there is the one that was sent. */
export function publish(token: string, userId: string, draft: RecipeDraft): Promise<Recipe> {
  return confirmed(
    () => publishRecipe(token, draft),
    async () => {
      const own = await fetchRecipes(token, "new", undefined, userId);
      return own.find((recipe) => recipe.mine && holds(recipe, draft)) ?? null;
    },
    `publish ${contentOf(draft)}`,
  );
}

export function saveRecipe(token: string, id: string, draft: RecipeDraft): Promise<Recipe> {
  return confirmed(
    () => updateRecipe(token, id, draft),
    async () => {
      const stored = await fetchRecipe(token, id);
      return holds(stored, draft) ? stored : null;
    },
  );
}

export function deleteRecipe(token: string, id: string): Promise<true> {
  const call = () => hideRecipe(token, id).then((): true => true);
  const find = () =>
    fetchRecipe(token, id).then(
      ({ status }) => (status === "hidden" ? true : null),
      (failure: unknown) => (isGone(failure) ? true : Promise.reject(failure)),
    );
  return confirmed(call, find, `delete ${id}`);
}
