import type { TranslationKey } from "@/i18n/translate";

import type { QuestionId } from "./questions";

/** The names of the habits whose effect is told; waking up at night is none. */
export const HABIT_LABELS: Partial<Record<QuestionId, TranslationKey>> = {
  caffeine: "aiHabitCaffeine",
  screen: "aiHabitScreen",
  alcohol: "aiHabitAlcohol",
  exercise: "aiHabitExercise",
  stress: "aiHabitStress",
  nap: "aiHabitNap",
  lateMeal: "aiHabitLateMeal",
  warmRoom: "aiHabitWarmRoom",
  water: "aiHabitWater",
};
