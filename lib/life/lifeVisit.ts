import type { TranslationKey } from "@/i18n/language";

import { isLifePlanKey, isLifeSleepGoal, type LifePlan, type LifePlanKey, type LifeSleepGoal } from "./lifePlan";
import type { SavedLifePlan } from "./savedLifePlans";

export type LifePlanParams = { goal?: string; edit?: string; from?: string };

/** Where one visit to the life plan screen stands. */
export type LifeVisit = {
  chatting: boolean;
  startGoal: LifeSleepGoal | null;
  intro: "plan" | "recipe";
  /** The saved plan that gives way to the chat's new one. */
  replaceKey: LifePlanKey | null;
  /** The chat's plan, as it would be saved. */
  generated: SavedLifePlan | null;
  selected: LifePlanKey | null;
  editing: boolean;
  /** The plan with the edits that aren't saved yet. */
  working: LifePlan | null;
  message: TranslationKey | null;
};

export const NO_EDITS = { working: null, editing: false, message: null } as const;

export const FIRST_VISIT: LifeVisit = {
  ...NO_EDITS,
  chatting: false,
  startGoal: null,
  intro: "recipe",
  replaceKey: null,
  generated: null,
  selected: null,
};

/** The chat only makes plans for a sleep problem, so a plan of one's own without one is replaced by its successor. */
export function planningFor(key: LifePlanKey, intro: LifeVisit["intro"]): Partial<LifeVisit> {
  const startGoal = isLifeSleepGoal(key) ? key : null;
  const replaceKey = !startGoal && intro === "plan" ? key : null;
  return { ...NO_EDITS, chatting: true, generated: null, startGoal, intro, replaceKey };
}

export function arrive(visit: LifeVisit, { goal, edit, from }: LifePlanParams): LifeVisit {
  const key = isLifePlanKey(goal) ? goal : null;
  const fresh = { ...visit, working: null, message: null };
  if (edit === "1") return { ...fresh, chatting: false, editing: true, selected: key };
  return key ? { ...fresh, ...planningFor(key, from === "plan" ? "plan" : "recipe") } : fresh;
}
