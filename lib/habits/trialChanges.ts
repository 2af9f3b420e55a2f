import type { DayKey } from "@/lib/time/dayKeys";

import type { Experiments } from "./experiments";
import type { Answer } from "./questions";

export type TrialChange = { recipeId: string } & (
  { kind: "start" | "stop" | "finish" } | { kind: "answer"; day: DayKey; answer: Answer }
);

type Trial = { recipeId: string; start: DayKey } | null | undefined;

const isSame = (a: Trial, b: Trial) => a?.recipeId === b?.recipeId && a?.start === b?.start;

/** What the server has to hear of an edit, in the order it has to hear it. */
export function trialChanges(before: Experiments, after: Experiments): TrialChange[] {
  const goesOn = isSame(before.trial, after.trial);
  const changes: TrialChange[] = [];
  if (before.trial && !goesOn) {
    const finished = after.trials[0] !== before.trials[0] && isSame(after.trials[0], before.trial);
    changes.push({ kind: finished ? "finish" : "stop", recipeId: before.trial.recipeId });
  }
  if (!after.trial) return changes;
  const { recipeId, adherence } = after.trial;
  if (!goesOn) changes.push({ kind: "start", recipeId });
  for (const [day, answer] of Object.entries(adherence)) {
    if (!goesOn || before.trial?.adherence[day] !== answer) changes.push({ kind: "answer", recipeId, day, answer });
  }
  return changes;
}
