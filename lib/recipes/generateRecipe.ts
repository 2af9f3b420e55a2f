import type { HabitSignals } from "@/lib/habits/signals";
import { clamp } from "@/lib/numbers/clamp";
import {
  arrangePlan,
  clampOffset,
  hasStep,
  PLAN_LIMIT,
  PLAN_STEP_MIN,
  PLAN_WINDOW_MIN,
  type PlanItem,
  type PlanItemId,
  type PlanReason,
  routineMinutes,
} from "@/lib/plan/bedtimePlan";
import { type Mix, mixForGoal } from "@/lib/sound/mix";

import { BREATH_STYLES, type BreathStyle } from "./breathing";
import type { Routine } from "./recipe";

const GOAL_STEPS = {
  fall_asleep: ["dim", "breathe"],
  wake_less: ["room", "tea"],
  earlier: ["dim", "journal"],
  unwind: ["journal", "stretch", "breathe"],
} as const;

const GOAL_TAGS = {
  fall_asleep: "fall_asleep",
  wake_less: "light_sleeper",
  earlier: "night_owl",
  unwind: "stress",
} as const;

const PREFERENCE_STEPS = {
  screenFree: "phone",
  bath: "shower",
  reading: "read",
  stretch: "stretch",
  breathing: "breathe",
} as const;

const SIGNAL_STEPS = [
  ["screen", "phone"],
  ["caffeine", "tea"],
  ["alcohol", "tea"],
  ["tired", "shower"],
  ["snore", "room"],
  ["irregular", "journal"],
] as const;

export type RecipeGoal = keyof typeof GOAL_STEPS;
export type RecipePreference = keyof typeof PREFERENCE_STEPS;

export type RecipeAnswers = {
  goal: RecipeGoal;
  /** The minutes before bed that the user can spare. */
  windowMin: number;
  /** In the order they were chosen. */
  prefer: RecipePreference[];
  breathStyle: BreathStyle;
};

export type GeneratedRecipe = Routine & { sound: Mix; reasons: PlanReason[] };

/** The higher its rank, the sooner a step has to go when time is short. */
type Candidate = { step: PlanItemId; rank: number; reason?: PlanReason };

function candidatesFor({ goal, prefer }: RecipeAnswers, signals: HabitSignals): Candidate[] {
  const all: Candidate[] = [
    ...GOAL_STEPS[goal].map((step) => ({ step, rank: 0 })),
    ...prefer.map((preference) => ({ step: PREFERENCE_STEPS[preference], rank: 1 })),
    ...SIGNAL_STEPS.filter(([reason]) => signals[reason]).map(([reason, step]) => ({ step, rank: 2, reason })),
  ];
  const distinct = all.filter(({ step }, index) => all.findIndex((other) => other.step === step) === index);
  // The last place is for lights out.
  return distinct.slice(0, PLAN_LIMIT - 1);
}

const layOut = (kept: readonly Candidate[]) => arrangePlan([...kept.map(({ step }) => step), "ready"]);

function fitInto(window: number, kept: Candidate[]): Candidate[] {
  if (kept.length <= 1 || routineMinutes(layOut(kept)) <= window) return kept;
  const weakest = kept.reduce((found, other) => (other.rank > found.rank ? other : found));
  return fitInto(
    window,
    kept.filter((other) => other !== weakest),
  );
}

function stretchOver(window: number, items: PlanItem[]): PlanItem[] {
  const length = routineMinutes(items);
  if (length === 0 || length >= window) return items;
  let previous = -Infinity;
  return items.map(({ id, offset }) => {
    const stretched = Math.max(-window, clampOffset(offset * (window / length)));
    previous = Math.min(0, stretched > previous ? stretched : previous + PLAN_STEP_MIN);
    return { id, offset: previous };
  });
}

export function generateRecipe(answers: RecipeAnswers, signals: HabitSignals): GeneratedRecipe {
  const window = Math.min(answers.windowMin, PLAN_WINDOW_MIN);
  const kept = fitInto(window, candidatesFor(answers, signals));
  const items = stretchOver(window, layOut(kept));
  const tag = GOAL_TAGS[answers.goal];
  const minutes = clamp(Math.round(window / 10), 3, 10);
  return {
    items,
    breathing: hasStep({ items }, "breathe") ? { ...BREATH_STYLES[answers.breathStyle], minutes } : null,
    sound: mixForGoal(tag, signals),
    tags: answers.prefer.includes("screenFree") ? [tag, "screen"] : [tag],
    reasons: kept.flatMap(({ reason }) => reason ?? []),
  };
}
