import * as json from "@/lib/json/readers";
import { clampMix, type Mix } from "@/lib/sound/mix";

import {
  type BedtimePlan,
  BREATHING_LIMITS,
  type BreathingRhythm,
  clampOffset,
  isPlanItemId,
  PLAN_LIMIT,
  type PlanItem,
  sortPlan,
} from "./bedtimePlan";

const LONGEST_RECIPE_ID = 64;

const readItem = json.object<PlanItem>({ id: json.guarded(isPlanItemId), offset: json.map(json.number, clampOffset) });

function readItems(stored: unknown): PlanItem[] {
  const items = json.goodRows(readItem)(stored);
  const firsts = items.filter((item) => item === items.find(({ id }) => id === item.id));
  return sortPlan(firsts).slice(0, PLAN_LIMIT);
}

const readBreathing = json.object<BreathingRhythm>({
  inhale: json.between(...BREATHING_LIMITS.inhale, json.integer),
  hold: json.between(...BREATHING_LIMITS.hold, json.integer),
  exhale: json.between(...BREATHING_LIMITS.exhale, json.integer),
  minutes: json.between(...BREATHING_LIMITS.minutes, json.integer),
});

const readPhases = json.rows(json.object({ layers: json.list(json.unknown), minutes: json.number }));

function readSound(stored: unknown): Mix | null {
  const { phases, fadeOut } = json.fieldsOf(stored);
  const usable = readPhases(phases);
  return usable.length > 0 ? clampMix({ phases: usable, fadeOut }) : null;
}

const readPlan = json.object<BedtimePlan>({
  items: readItems,
  source: json.or(json.oneOf(["ai", "manual"]), "manual"),
  breathing: json.or(readBreathing, null),
  recipeId: json.or(
    json.where(json.string, (id) => id.length <= LONGEST_RECIPE_ID),
    null,
  ),
  sound: readSound,
  autoSleep: json.or(json.boolean, true),
});

/** Keeps what can be used of a stored plan; null when nothing can. */
export function parsePlan(text: string | null): BedtimePlan | null {
  return json.parseOr(text, readPlan, null);
}
