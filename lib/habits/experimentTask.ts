import { addItem, type BedtimePlan, type PlanItemId, respacePlan, shiftItem } from "@/lib/plan/bedtimePlan";

import type { ExperimentId } from "./experiments";

/** The step of the bedtime plan that goes with each experiment. */
export const EXPERIMENT_TASK: Record<ExperimentId, PlanItemId> = {
  phoneAway: "phone",
  caffeineCutoff: "tea",
  steadyBedtime: "ready",
  breatheNightly: "breathe",
  coolRoom: "room",
  noAlcohol: "tea",
};

/** The step only counts when it comes at least so many minutes before bedtime. */
export const EXPERIMENT_TASK_LEAD: Partial<Record<ExperimentId, number>> = { phoneAway: 30 };

export type ExperimentTaskState = "added" | "open" | "full";

/** By how many minutes the experiment's step is too late; null when the plan lacks it. */
function minutesLate(plan: BedtimePlan, id: ExperimentId): number | null {
  const step = plan.items.find((item) => item.id === EXPERIMENT_TASK[id]);
  return step ? Math.max(0, step.offset + (EXPERIMENT_TASK_LEAD[id] ?? 0)) : null;
}

export function experimentTaskState(plan: BedtimePlan, id: ExperimentId, limit: number): ExperimentTaskState {
  const late = minutesLate(plan, id);
  if (late === null) return plan.items.length >= limit ? "full" : "open";
  return late > 0 ? "open" : "added";
}

/** Null when the step is in place already, or has no room. */
export function withExperimentTask(plan: BedtimePlan, id: ExperimentId, limit: number): BedtimePlan | null {
  if (experimentTaskState(plan, id, limit) !== "open") return null;
  const laidOut = respacePlan(addItem(plan, EXPERIMENT_TASK[id], limit));
  const late = minutesLate(laidOut, id);
  return late ? shiftItem(laidOut, EXPERIMENT_TASK[id], -late) : laidOut;
}
