import type { BestWindow } from "@/lib/habits/sleepProfile";
import { wrapMinutes } from "@/lib/time/clockTime";
import { DAY_MINUTES } from "@/lib/time/durations";

import { addItem, type BedtimePlan, hasStep, PLAN_ITEM_IDS, type PlanItemId } from "./bedtimePlan";

/** The bedtime moves by so many minutes at a tap. */
export const BEDTIME_STEP_MIN = 15;

/** How a plan stands to the recipe it came from; `steps` are those it still has of it. */
export type PlanRecipeLink = { title: string | null; steps: ReadonlySet<PlanItemId>; edited: boolean };

type Steps = readonly { id: PlanItemId }[];

/** Lights out stands at bedtime and the sound follows its settings; all other steps are the user's to pick and move. */
export const isChosenStep = (id: PlanItemId) => id !== "ready" && id !== "sound";

export const STEP_CHOICES = PLAN_ITEM_IDS.filter(isChosenStep);

export function addableSteps(plan: BedtimePlan): PlanItemId[] {
  return STEP_CHOICES.filter((id) => !hasStep(plan, id));
}

export function removableSteps({ items }: BedtimePlan): PlanItemId[] {
  return items.map(({ id }) => id).filter(isChosenStep);
}

export function planFull({ items }: BedtimePlan, limit: number): boolean {
  return items.length >= limit;
}

export function freshPlan(
  base: BedtimePlan,
  withSound: boolean,
  ids: readonly PlanItemId[],
  limit: number,
): BedtimePlan {
  const bare: BedtimePlan = { ...base, items: [{ id: "ready", offset: 0 }], source: "manual", recipeId: null };
  return (withSound ? ["sound", ...ids] : ids).reduce((plan, id) => addItem(plan, id, limit), bare);
}

/** Until the recipe is loaded, the plan as it was saved stands in for it. */
function recipeReference({ recipeId }: BedtimePlan, recipeSteps: Steps | null, saved: BedtimePlan | null) {
  const steps = recipeId ? (recipeSteps ?? (saved?.recipeId === recipeId ? saved.items : null)) : null;
  return steps && new Set(steps.map(({ id }) => id));
}

export function recipeStepIds(
  plan: BedtimePlan,
  recipeSteps: Steps | null,
  saved: BedtimePlan | null,
): Set<PlanItemId> {
  return new Set([...(recipeReference(plan, recipeSteps, saved) ?? [])].filter((id) => hasStep(plan, id)));
}

/** Steps that were only moved are no edit. */
export function recipeEdited(plan: BedtimePlan, recipeSteps: Steps | null, saved: BedtimePlan | null): boolean {
  const reference = recipeReference(plan, recipeSteps, saved);
  return reference !== null && PLAN_ITEM_IDS.some((id) => reference.has(id) !== hasStep(plan, id));
}

export function suggestedBedtime(best: Pick<BestWindow, "start"> | null): number | null {
  return best && wrapMinutes(Math.round(best.start / BEDTIME_STEP_MIN) * BEDTIME_STEP_MIN);
}

/** The shorter way round the clock, in signed minutes. */
export function minutesBetween(from: number, to: number): number {
  return wrapMinutes(to - from + DAY_MINUTES / 2) - DAY_MINUTES / 2;
}
