import { clamp } from "@/lib/numbers/clamp";
import {
  BREATHING_LIMITS,
  insertStep,
  PLAN_STEP_MIN,
  type PlanItem,
  type PlanItemId,
  resizeStep,
  stepMinutes,
} from "@/lib/plan/bedtimePlan";

import { clampBreathing, DEFAULT_BREATHING } from "./breathing";
import type { Routine } from "./recipe";

export type Steps = Pick<Routine, "items" | "breathing">;
export type StepsPatch = Pick<Steps, "items"> & Partial<Steps>;

const LONGEST_BREATHING = BREATHING_LIMITS.minutes[1];

/** The breathing lasts as long as its step. */
function withBreathing(items: PlanItem[], breathing: Steps["breathing"]): StepsPatch {
  const minutes = stepMinutes(items)[items.findIndex(({ id }) => id === "breathe")];
  return { items, breathing: clampBreathing({ ...(breathing ?? DEFAULT_BREATHING), minutes }) };
}

/** Null when the step can't get that much longer or shorter. */
export function stepResized({ items, breathing }: Steps, id: PlanItemId, delta: number): StepsPatch | null {
  const breathes = id === "breathe";
  const resized = resizeStep(items, id, delta, breathes ? LONGEST_BREATHING : undefined);
  if (!resized) return null;
  return breathes ? withBreathing(resized, breathing) : { items: resized };
}

export function stepAdded({ items, breathing }: Steps, id: PlanItemId): StepsPatch {
  if (id !== "breathe") return { items: insertStep(items, id) };
  const onGrid = Math.ceil((breathing ?? DEFAULT_BREATHING).minutes / PLAN_STEP_MIN) * PLAN_STEP_MIN;
  return withBreathing(insertStep(items, id, clamp(onGrid, PLAN_STEP_MIN, LONGEST_BREATHING)), breathing);
}
