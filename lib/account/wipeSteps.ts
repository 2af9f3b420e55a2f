/**
 * Where an area's own step stands in the wipe of a device: "memory" before the stored keys go, where a
 * failure stops the wipe until a retry; "reminders" after them, where a failure is let pass.
 */
export type WipeStage = "memory" | "reminders";

const steps: Record<WipeStage, Set<() => Promise<void>>> = { memory: new Set(), reminders: new Set() };

/** For areas that hold something of a person beyond the stored keys; call it when the module loads. */
export function registerWipeStep(stage: WipeStage, step: () => Promise<void>): () => void {
  steps[stage].add(step);
  return () => {
    steps[stage].delete(step);
  };
}

export async function runWipeSteps(stage: WipeStage): Promise<void> {
  for (const step of steps[stage]) await step();
}
