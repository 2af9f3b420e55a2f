import type { I18n, TextKey, TranslationKey } from "@/i18n/language";
import type { DaytimeFactor, FactorId } from "./dayFactors";
import type { DaySuggestion, ResolvedDay } from "./daySuggestions";
import type { NightSignal } from "./nightSignals";

export const FACTOR_COPY = {
  planKept: { emoji: "📋", title: "rpxFtPlanKept", line: "rpxFxPlanKept" },
  morningLight: { emoji: "🌤️", title: "rpxFtLight", line: "rpxFxLight" },
  exercised: { emoji: "🏃", title: "rpxFtExercised", line: "rpxFxExercised" },
  noExercise: { emoji: "🛋️", title: "rpxFtNoExercise", line: "rpxFxNoExercise" },
  lateWorkout: { emoji: "🏋️", title: "rpxFtLateWorkout", line: "rpxFxLateWorkout" },
  stress: { emoji: "😣", title: "rpxFtStress", line: "rpxFxStress" },
  longNap: { emoji: "😴", title: "rpxFtLongNap", line: "rpxFxLongNap" },
  caffeineAfternoon: { emoji: "☕", title: "rpxFtCaffeineAfternoon", line: "rpxFxCaffeineAfternoon" },
  caffeineLate: { emoji: "☕", title: "rpxFtCaffeineLate", line: "rpxFxCaffeineLate" },
  caffeineClear: { emoji: "☕", title: "rpxFtCaffeineClear", line: "rpxFxCaffeineClear" },
  caffeineHeavy: { emoji: "☕", title: "rpxFtCaffeineHeavy", line: "rpxFxCaffeineHeavy" },
  caffeineCutoff: { emoji: "⏰", title: "rpxFtCaffeineCutoff", line: "rpxFxCaffeineCutoff" },
  lateMeal: { emoji: "🍜", title: "rpxFtLateMeal", line: "rpxFxLateMeal" },
  alcohol: { emoji: "🍷", title: "rpxFtAlcohol", line: "rpxFxAlcohol" },
  lateWater: { emoji: "💧", title: "rpxFtLateWater", line: "rpxFxLateWater" },
  winddownSkipped: { emoji: "🕯️", title: "rpxFtWinddown", line: "rpxFxWinddownSkipped" },
  winddownDone: { emoji: "🕯️", title: "rpxFtWinddown", line: "rpxFxWinddownSteps" },
  screen: { emoji: "📱", title: "rpxFtScreen", line: "rpxFxScreen" },
  warmRoom: { emoji: "🌡️", title: "rpxFtWarmRoom", line: "rpxFxWarmRoom" },
} as const satisfies Record<FactorId, { emoji: string; title: TranslationKey; line: TextKey }>;

export const SIGNAL_COPY: Record<NightSignal, TranslationKey> = {
  slowOnset: "rpxSigSlowOnset",
  restless: "rpxSigRestless",
  shortSleep: "rpxSigShortSleep",
  lowScore: "rpxSigLowScore",
  snore: "rpxSigSnore",
};

export const SOURCE_COPY: Record<DaytimeFactor["source"], TranslationKey> = {
  log: "rpxSrcLog",
  checkin: "rpxSrcCheckin",
  plan: "rpxSrcPlan",
  checklist: "rpxSrcChecklist",
};

export const DAY_FROM_COPY: Record<ResolvedDay["from"], TranslationKey> = {
  target: "rpxPlanFromTarget",
  plan: "rpxPlanFromPlan",
  nights: "rpxPlanFromNights",
  night: "rpxPlanFromNight",
};

export const SUGGESTION_COPY: Record<
  DaySuggestion["id"],
  { emoji: string; title: TranslationKey; why: TranslationKey }
> = {
  wake: { emoji: "⏰", title: "rpxSgWake", why: "rpxWhyWake" },
  light: { emoji: "🌤️", title: "rpxSgLight", why: "rpxWhyLight" },
  caffeine: { emoji: "☕", title: "rpxSgCaffeine", why: "rpxWhyCaffeine" },
  nap: { emoji: "😴", title: "rpxSgNap", why: "rpxWhyNap" },
  exercise: { emoji: "🏃", title: "rpxSgExercise", why: "rpxWhyExercise" },
  dinner: { emoji: "🍽️", title: "rpxSgDinner", why: "rpxWhyDinner" },
  alcohol: { emoji: "🍷", title: "rpxSgAlcohol", why: "rpxWhyAlcohol" },
  water: { emoji: "💧", title: "rpxSgWater", why: "rpxWhyWater" },
  winddown: { emoji: "🕯️", title: "rpxSgWinddown", why: "rpxWhyWinddown" },
  room: { emoji: "🌡️", title: "rpxSgRoom", why: "rpxWhyRoom" },
  bed: { emoji: "🌙", title: "rpxSgBed", why: "rpxWhyBed" },
};

export function factorLine(t: I18n["t"], factor: DaytimeFactor): string {
  const { id, hours = 0, activeMg = 0, mg = 0, done = 0, total, time } = factor;
  switch (id) {
    case "caffeineLate":
    case "caffeineClear":
      return t(FACTOR_COPY[id].line, { value0: hours, value1: activeMg });
    case "caffeineHeavy":
      return t(FACTOR_COPY[id].line, { value0: mg });
    case "caffeineCutoff":
      return t(FACTOR_COPY[id].line, { value0: time ?? "" });
    case "winddownSkipped":
    case "winddownDone":
      return total ? t("rpxFxWinddownSteps", { value0: done, value1: total, count: total }) : t("rpxFxWinddownSkipped");
    default:
      return t(FACTOR_COPY[id].line);
  }
}
