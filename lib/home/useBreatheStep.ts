import { useState } from "react";

import { type HabitDay, nightStamp, toggleTick } from "@/lib/habits/habits";
import { useHomeHabits } from "@/lib/habits/useHabits";
import type { PlanItemId } from "@/lib/plan/bedtimePlan";
import { useBedtimePlan } from "@/lib/plan/useBedtimePlan";

const STEP: PlanItemId = "breathe";

const isTicked = (evening: HabitDay | undefined) => evening?.ticks?.includes(STEP) ?? false;

/** The breathing step of tonight's plan: a press opens its guide, which ticks it once it counts. */
export function useBreatheStep(now: Date) {
  const { log, update } = useHomeHabits();
  const { plan } = useBedtimePlan(log).effective;
  const [guide, setGuide] = useState(false);
  const ticked = isTicked(log?.days[nightStamp(now)]);

  const press = () => {
    if (ticked) void update(nightStamp(now), (evening) => toggleTick(evening, STEP));
    else setGuide(true);
  };
  const finish = (done: boolean) => {
    setGuide(false);
    // The evening may have passed since the clock on home last moved.
    if (done)
      void update(nightStamp(new Date()), (evening) => (isTicked(evening) ? evening : toggleTick(evening, STEP)));
  };
  return { planned: plan.items.some(({ id }) => id === STEP), ticked, press, guide, finish, rhythm: plan.breathing };
}
