import type { HabitDay } from "./habits";
import type { QuestionId } from "./questions";

export type CheckInStep = { kind: "rating" } | { kind: "question"; id: QuestionId } | { kind: "energy" };

/** Whoever doesn't want the check-in to open by itself is asked for the rating alone. */
export function checkInSteps(questions: readonly QuestionId[], quick: boolean): CheckInStep[] {
  if (quick) return [{ kind: "rating" }];
  return [{ kind: "rating" }, ...questions.map((id) => ({ kind: "question" as const, id })), { kind: "energy" }];
}

export function stepAnswered(step: CheckInStep, entry: HabitDay | undefined): boolean {
  return Boolean(step.kind === "question" ? entry?.answers?.[step.id] : entry?.[step.kind]);
}

/** Where a check-in that was left half way goes on. */
export function firstOpenStep(steps: readonly CheckInStep[], entry: HabitDay | undefined): number {
  const open = steps.findIndex((step) => !stepAnswered(step, entry));
  return open < 0 ? steps.length - 1 : open;
}
