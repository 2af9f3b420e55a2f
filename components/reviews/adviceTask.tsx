import type { PlanTask } from "@/components/habits/usePlanTask";
import type { Advice } from "@/lib/reviews/habitEffects";
import { SurfaceAppearance } from "@/ui/theme";

/** The plan button of an advice that is an experiment. Its card is gold in either appearance. */
export function AdviceTask({ advice: { experiment }, planTask }: { advice: Advice; planTask?: PlanTask }) {
  if (!experiment || !planTask) return null;
  return <SurfaceAppearance surface="day">{planTask(experiment, "gold")}</SurfaceAppearance>;
}
