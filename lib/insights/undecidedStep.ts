import type { ExperimentResult, Experiments } from "@/lib/habits/experiments";
import { EXPERIMENT_TASK } from "@/lib/habits/experimentTask";
import { type BedtimePlan, hasStep, type PlanItemId } from "@/lib/plan/bedtimePlan";
import { addCalendarDays, type DayKey } from "@/lib/time/dayKeys";

const OFFER_DAYS = 21;

/** The step that the last experiment left in the plan, while it is worth asking whether it should stay. */
export function undecidedStep(
  { active, history: [result] }: Experiments,
  plan: BedtimePlan,
  today: DayKey,
): { result: ExperimentResult; step: PlanItemId } | null {
  if (active || !result || result.step || result.start < addCalendarDays(today, -OFFER_DAYS)) return null;
  const step = EXPERIMENT_TASK[result.id];
  return step !== "ready" && hasStep(plan, step) ? { result, step } : null;
}
