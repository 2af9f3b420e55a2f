import { clampMix, type Mix } from "@/lib/sound/mix";

import {
  type BedtimePlan,
  type BreathingRhythm,
  clampOffset,
  isPlanItemId,
  PLAN_LIMIT,
  type PlanItem,
  sortPlan,
} from "./bedtimePlan";

type Fields = Record<string, unknown>;

const RHYTHM_BOUNDS = { inhale: [3, 6], hold: [0, 7], exhale: [4, 8], minutes: [2, 10] } as const;
const LONGEST_RECIPE_ID = 64;

function fieldsOf(value: unknown): Fields | null {
  return typeof value === "object" && value !== null ? (value as Fields) : null;
}

function itemsOf(stored: readonly unknown[]): PlanItem[] {
  const items: PlanItem[] = [];
  for (const entry of stored) {
    const { id, offset } = fieldsOf(entry) ?? {};
    if (!isPlanItemId(id) || items.some((item) => item.id === id)) continue;
    if (typeof offset === "number" && Number.isFinite(offset)) items.push({ id, offset: clampOffset(offset) });
  }
  return sortPlan(items).slice(0, PLAN_LIMIT);
}

function breathingOf(stored: unknown): BreathingRhythm | null {
  const rhythm = fieldsOf(stored) ?? {};
  const valid = Object.entries(RHYTHM_BOUNDS).every(([part, [least, most]]) => {
    const value = rhythm[part];
    return Number.isInteger(value) && Number(value) >= least && Number(value) <= most;
  });
  if (!valid) return null;
  const { inhale, hold, exhale, minutes } = rhythm as BreathingRhythm;
  return { inhale, hold, exhale, minutes };
}

function soundOf(stored: unknown): Mix | null {
  const { phases, fadeOut } = fieldsOf(stored) ?? {};
  if (!Array.isArray(phases)) return null;
  const usable = phases.filter((phase) => {
    const { layers, minutes } = fieldsOf(phase) ?? {};
    return Array.isArray(layers) && typeof minutes === "number";
  });
  return usable.length > 0 ? clampMix({ phases: usable, fadeOut: fadeOut !== false }) : null;
}

/** Keeps what can be used of a stored plan; null when nothing can. */
export function parsePlan(text: string | null): BedtimePlan | null {
  let stored: Fields | null;
  try {
    stored = fieldsOf(JSON.parse(text || "null"));
  } catch {
    return null;
  }
  if (!Array.isArray(stored?.items)) return null;
  const { items, source, breathing, recipeId, sound, autoSleep } = stored;
  return {
    items: itemsOf(items),
    source: source === "ai" ? "ai" : "manual",
    breathing: breathingOf(breathing),
    recipeId: typeof recipeId === "string" && recipeId.length <= LONGEST_RECIPE_ID ? recipeId : null,
    sound: soundOf(sound),
    autoSleep: autoSleep !== false,
  };
}
