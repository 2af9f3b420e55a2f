import { createListeners } from "@/lib/store/observable";

import type { SleepSummary } from "./types";

/** The night that was ended last, kept until its reward was offered; gone when the app ends. */
export type EndedSleep = {
  sessionId: string;
  score: number;
  endedAt: string;
  /** When it was remembered, in epoch milliseconds. */
  at: number;
};

let ended: EndedSleep | null = null;
const listeners = createListeners();

function replace(next: EndedSleep | null): void {
  ended = next;
  listeners.notify();
}

export function isRewardable({ score, endedAt }: Pick<EndedSleep, "score" | "endedAt">): boolean {
  return Number.isInteger(score) && score >= 0 && score <= 100 && !Number.isNaN(Date.parse(endedAt));
}

export function rememberEndedSleep(night: SleepSummary): void {
  const { captureMode, sessionId, score, endedAt } = night;
  if (captureMode === "microphone" && isRewardable(night)) replace({ sessionId, score, endedAt, at: Date.now() });
}

export function endedSleep(): EndedSleep | null {
  return ended;
}

export function clearEndedSleep(): void {
  if (ended) replace(null);
}

export const subscribeEndedSleep = listeners.subscribe;
