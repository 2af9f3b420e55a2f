import type { TextKey, TranslationKey } from "@/i18n/translate";

import type { BreathStyle } from "./breathing";
import type { RecipeProblem } from "./draft";
import type { RecipeAnswers, RecipeGoal, RecipePreference } from "./generateRecipe";
import type { RecipeTemplateId } from "./templates";

type Options<Id> = readonly { id: Id; label: TranslationKey }[];

export const TEMPLATE_LABELS: Record<RecipeTemplateId, TranslationKey> = {
  quickSleep: "recipeTemplateQuickSleep",
  screenFree: "recipeTemplateScreenFree",
  lightSleeper: "recipeTemplateLightSleeper",
  weekendReset: "recipeTemplateWeekendReset",
  deepUnwind: "recipeTemplateDeepUnwind",
  nightOwl: "recipeTemplateNightOwl",
};

export const GOALS: Options<RecipeGoal> = [
  { id: "fall_asleep", label: "recipeGoalFallAsleep" },
  { id: "wake_less", label: "recipeGoalWakeLess" },
  { id: "earlier", label: "recipeGoalEarlier" },
  { id: "unwind", label: "recipeGoalUnwind" },
];

/** Minutes before bed. */
export const WINDOWS = [20, 30, 45, 60, 90] as const;

export const PREFERENCES: Options<RecipePreference> = [
  { id: "screenFree", label: "recipePreferScreenFree" },
  { id: "bath", label: "recipePreferBath" },
  { id: "reading", label: "recipePreferReading" },
  { id: "stretch", label: "recipePreferStretch" },
  { id: "breathing", label: "recipePreferBreathing" },
];

export const STYLES: Options<BreathStyle> = [
  { id: "calm", label: "recipeBreathCalm" },
  { id: "box", label: "recipeBreathBox" },
  { id: "relax478", label: "recipeBreath478" },
];

export const FIRST_ANSWERS: RecipeAnswers = { goal: "fall_asleep", windowMin: 45, prefer: [], breathStyle: "calm" };

/** The minutes have no row: they follow the length of the breathing step. */
export const BREATH_FIELDS = [
  { key: "inhale", label: "recipeBreathIn" },
  { key: "hold", label: "recipeBreathHold" },
  { key: "exhale", label: "recipeBreathOut" },
] as const;

export const PROBLEMS = {
  name: "recipeProblemName",
  title: "recipeProblemTitle",
  note: "recipeProblemNote",
  items: "recipeProblemItems",
  limit: "recipeProblemLimit",
} as const satisfies Record<RecipeProblem, TextKey>;

export const PROBLEM_SECTIONS = {
  name: "names",
  title: "names",
  note: "names",
  items: "steps",
  limit: "steps",
} as const satisfies Record<RecipeProblem, string>;
