import type { PlanItem, PlanItemId } from "@/lib/plan/bedtimePlan";
import { clampMix, DEFAULT_MIX, editMix } from "@/lib/sound/mix";

import { BREATH_STYLES, DEFAULT_BREATHING } from "./breathing";
import type { RecipeDraft } from "./draft";
import type { Routine } from "./recipe";
import type { RecipeTag } from "./vocabulary";
import { defaultTitleStyle } from "./wording";

function template<Id extends string>(
  id: Id,
  tag: RecipeTag,
  steps: [PlanItemId, number][],
  more: Partial<Routine> = {},
) {
  const items: PlanItem[] = [...steps.map(([step, offset]) => ({ id: step, offset })), { id: "ready", offset: 0 }];
  return { id, items, breathing: null, sound: null, tags: [tag], ...more };
}

// prettier-ignore
export const RECIPE_TEMPLATES = [
  template("quickSleep", "fall_asleep", [["phone", -25], ["breathe", -10]], {
    breathing: DEFAULT_BREATHING,
    sound: DEFAULT_MIX,
  }),
  template("screenFree", "screen", [["phone", -45], ["read", -30]]),
  template("lightSleeper", "light_sleeper", [["room", -45], ["tea", -30]], {
    sound: editMix(DEFAULT_MIX, { id: "brown", volume: 60, minutes: 60, fadeOut: false }),
  }),
  template("weekendReset", "weekend", [["dim", -40], ["breathe", -15]], {
    breathing: { ...BREATH_STYLES.relax478, minutes: 4 },
  }),
  template("deepUnwind", "stress", [["journal", -40], ["stretch", -25], ["breathe", -10]], {
    breathing: { ...BREATH_STYLES.box, minutes: 6 },
  }),
  template("nightOwl", "night_owl", [["shower", -75], ["dim", -50], ["journal", -40], ["read", -30], ["breathe", -10]], {
    breathing: DEFAULT_BREATHING,
  }),
] as const;

export type RecipeTemplateId = (typeof RECIPE_TEMPLATES)[number]["id"];

export function draftFromTemplate(id: string): RecipeDraft {
  const { items, breathing, sound, tags } = RECIPE_TEMPLATES.find((row) => row.id === id) ?? RECIPE_TEMPLATES[0];
  const routine: Routine = {
    items: items.map((item) => ({ ...item })),
    breathing: breathing && { ...breathing },
    sound: sound && clampMix(sound),
    tags: [...tags],
  };
  return { ...routine, titleTpl: { id: defaultTitleStyle(routine) }, noteTpl: [], generated: false };
}
