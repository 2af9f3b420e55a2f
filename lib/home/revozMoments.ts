import * as json from "@/lib/json/readers";
import type { DayKey } from "@/lib/time/dayKeys";

import type { ShareOccasion } from "./shareOccasion";

const DONE = "done";
const KEPT_PROMPTS = 24;

/** By occasion, oldest first: "done" once its prompt was answered, until then the day it first showed. */
export type RevozMoments = { prompts: Record<string, string> };

export function emptyRevozMoments(): RevozMoments {
  return { prompts: {} };
}

export const readRevozMoments = json.object<RevozMoments>({
  prompts: json.or(json.goodEntries(json.matching(/^(done|\d{4}-\d{2}-\d{2})$/)), {}),
});

/** A prompt shows on one day at most, and never once it is answered. */
export function promptVisible(
  occasion: ShareOccasion | null,
  prompts: RevozMoments["prompts"],
  today: DayKey,
): boolean {
  return occasion !== null && (prompts[occasion.id] ?? today) === today;
}

function withNewest({ prompts }: RevozMoments, id: string, entry: string): RevozMoments {
  const others = Object.entries(prompts).filter(([other]) => other !== id);
  return { prompts: { ...Object.fromEntries(others.slice(1 - KEPT_PROMPTS)), [id]: entry } };
}

export function withPromptShown(moments: RevozMoments, id: string, today: DayKey): RevozMoments {
  return id in moments.prompts ? moments : withNewest(moments, id, today);
}

export function withPromptDone(moments: RevozMoments, id: string): RevozMoments {
  return moments.prompts[id] === DONE ? moments : withNewest(moments, id, DONE);
}
