import type { Finding } from "@/lib/insights/population";
import { greatestBy } from "@/lib/numbers/averages";
import { hasStep, type PlanItemId } from "@/lib/plan/bedtimePlan";

import { type FitProfile, orderByFit } from "./fit";
import type { Recipe } from "./recipe";

/** The habits that a step works against. */
const CROWD_STEPS = [
  ["screen", ["phone", "read"]],
  ["stress", ["journal", "breathe", "stretch"]],
  ["warmRoom", ["room"]],
] as const satisfies readonly (readonly [string, readonly PlanItemId[]])[];

const CROWD_MIN_DROP = 3;
const CROWD_MAX_BONUS = 2;
const TRUST_BONUS = { verified: 2, author: 1, new: 0 };
const BACKED_BONUS = 0.5;

type Findings = readonly Pick<Finding, "id" | "delta">[] | null;
type CrowdReason = { habit: (typeof CROWD_STEPS)[number][0]; delta: number };

/** The costliest habit that the recipe works against. */
export function crowdReason(recipe: Pick<Recipe, "items">, findings?: Findings): CrowdReason | null {
  const reasons = (findings ?? []).flatMap(({ id, delta }) => {
    const known = CROWD_STEPS.find(([habit, steps]) => habit === id && steps.some((step) => hasStep(recipe, step)));
    return known && delta !== null && delta <= -CROWD_MIN_DROP ? [{ habit: known[0], delta }] : [];
  });
  return greatestBy(reasons, ({ delta }) => -delta);
}

type SuggestionOptions = { usingRecipeId: string | null; limit?: number; findings?: Findings };

export function suggestRecipes(recipes: readonly Recipe[], profile: FitProfile, options: SuggestionOptions): Recipe[] {
  const { usingRecipeId, limit = 2, findings } = options;
  const candidates = recipes.filter(({ status, mine, id }) => status === "published" && !mine && id !== usingRecipeId);
  const bonus = (recipe: Recipe) =>
    TRUST_BONUS[recipe.trust ?? "new"] +
    (recipe.backed ? BACKED_BONUS : 0) +
    Math.min(CROWD_MAX_BONUS, -(crowdReason(recipe, findings)?.delta ?? 0) / CROWD_MIN_DROP);
  return orderByFit(candidates, profile, bonus).slice(0, limit);
}
