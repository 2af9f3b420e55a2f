import type { TranslationKey } from "@/i18n/translate";
import type { BedtimePlan, PlanItemId, PlanReason } from "@/lib/plan/bedtimePlan";

import type { ExperimentId } from "./experiments";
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

export const PLAN_ITEM_LABELS: Record<PlanItemId, TranslationKey> = {
  shower: "planItemShower",
  journal: "planItemJournal",
  room: "planItemRoom",
  dim: "planItemDim",
  tea: "planItemTea",
  stretch: "planItemStretch",
  read: "planItemRead",
  phone: "homeBeforePhone",
  teeth: "planItemTeeth",
  breathe: "homeBeforeBreathe",
  sound: "planItemSound",
  ready: "homeBeforeReady",
};

/** The same names for where the step's own length stands beside them: none tells one. */
export const PLAN_STEP_NAMES = { ...PLAN_ITEM_LABELS, breathe: "tplxStepBreathe" } as const;

/** In minutes, as its label says. */
const USUAL_BREATHING = 5;

/** A step's label in a plan, whose breathing may last longer or shorter than usual. */
export function planStepLabel(id: PlanItemId, { breathing }: Pick<BedtimePlan, "breathing">): TranslationKey {
  const usual = (breathing?.minutes ?? USUAL_BREATHING) === USUAL_BREATHING;
  return (usual ? PLAN_ITEM_LABELS : PLAN_STEP_NAMES)[id];
}

export const PLAN_REASON_LABELS: Record<PlanReason, TranslationKey> = {
  screen: "planWhyScreen",
  caffeine: "planWhyCaffeine",
  alcohol: "planWhyAlcohol",
  tired: "planWhyTired",
  snore: "planWhySnore",
  irregular: "planWhyIrregular",
};

export const EXPERIMENT_LABELS: Record<ExperimentId, { title: TranslationKey; how: TranslationKey }> = {
  phoneAway: { title: "expPhoneAway", how: "expPhoneAwayHow" },
  caffeineCutoff: { title: "expCaffeineCutoff", how: "expCaffeineCutoffHow" },
  steadyBedtime: { title: "expSteadyBedtime", how: "expSteadyBedtimeHow" },
  breatheNightly: { title: "expBreatheNightly", how: "expBreatheNightlyHow" },
  coolRoom: { title: "expCoolRoom", how: "expCoolRoomHow" },
  noAlcohol: { title: "expNoAlcohol", how: "expNoAlcoholHow" },
};

export const QUESTION_LABELS: Record<QuestionId, TranslationKey> = {
  woke: "homeAskWoke",
  screen: "homeAskScreen",
  caffeine: "homeAskCaffeine",
  alcohol: "homeAskAlcohol",
  exercise: "homeAskExercise",
  stress: "homeAskStress",
  nap: "homeAskNap",
  lateMeal: "homeAskLateMeal",
  warmRoom: "homeAskWarmRoom",
  water: "homeAskWater",
};

/** Questions that are answered with a plain yes or no have no row. */
export const QUESTION_OPTION_LABELS: Partial<
  Record<QuestionId, readonly [TranslationKey, TranslationKey, TranslationKey]>
> = {
  woke: ["checkInOptWoke0", "checkInOptWoke1", "checkInOptWoke2"],
  screen: ["checkInOptScreen0", "checkInOptScreen1", "checkInOptScreen2"],
  exercise: ["checkInOptExercise0", "checkInOptExercise1", "checkInOptExercise2"],
  stress: ["checkInOptStress0", "checkInOptStress1", "checkInOptStress2"],
  nap: ["checkInOptNap0", "checkInOptNap1", "checkInOptNap2"],
  warmRoom: ["checkInOptWarmRoom0", "checkInOptWarmRoom1", "checkInOptWarmRoom2"],
  water: ["checkInOptWater0", "checkInOptWater1", "checkInOptWater2"],
};

export const CHRONOTYPES = { early: "aiChronoEarly", middle: "aiChronoMiddle", late: "aiChronoLate" } as const;
