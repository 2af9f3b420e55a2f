import { createWorkletRuntime, scheduleOnRN, scheduleOnRuntime, type WorkletRuntime } from "react-native-worklets";

import type { Pause } from "@/lib/engine/ports";

const waiting = new Map<number, () => void>();
let runtime: WorkletRuntime | undefined;
let lastId = 0;

function fire(id: number): void {
  const run = waiting.get(id);
  waiting.delete(id);
  run?.();
}

function wait(id: number, ms: number): void {
  "worklet";
  setTimeout(() => scheduleOnRN(fire, id), ms);
}

/** Android stops the app's timers in the background. Those of a worklet runtime have a thread of their own, and go on. */
export const backgroundTimer: Pause = (ms, run) => {
  const id = ++lastId;
  waiting.set(id, run);
  runtime ??= createWorkletRuntime({ name: "timers" });
  scheduleOnRuntime(runtime, wait, id, Math.max(0, Math.ceil(ms)));
  return () => void waiting.delete(id);
};
