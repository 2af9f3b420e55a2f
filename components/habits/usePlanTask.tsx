import { type ReactNode, useState } from "react";

import { open } from "@/lib/app/navigation";
import { useAction } from "@/lib/app/useAction";
import { experimentTaskState, withExperimentTask } from "@/lib/habits/experimentTask";
import type { ExperimentId } from "@/lib/habits/experiments";
import { useBedtimePlan } from "@/lib/plan/useBedtimePlan";

import { PlanTaskButton, type PlanTaskTone } from "./planTaskButton";

export type PlanTask = (id: ExperimentId, tone?: PlanTaskTone) => ReactNode;

/**
 * Makes a screen's buttons that add an experiment's step to the plan; one saves at a time.
 * A sheet passes a `navigate` that closes it first.
 */
export function usePlanTask(usualTone: PlanTaskTone = "dark", navigate = open): PlanTask {
  const { loaded, effective, limit, save } = useBedtimePlan();
  const { busy, error, run } = useAction();
  const [lastTried, setLastTried] = useState<ExperimentId | null>(null);

  const add = (id: ExperimentId) => {
    const plan = loaded ? withExperimentTask(effective.plan, id, limit) : null;
    if (!plan) return;
    void run(() => {
      setLastTried(id);
      return save(plan);
    }, "aip3TaskError");
  };

  return function planTask(id, tone = usualTone) {
    return (
      <PlanTaskButton
        id={id}
        tone={tone}
        state={loaded ? experimentTaskState(effective.plan, id, limit) : null}
        saving={busy && lastTried === id}
        failed={error !== null && lastTried === id}
        onAdd={() => add(id)}
        onOpenPlan={() => navigate("/bedtime-reminder")}
      />
    );
  };
}
