import type { TextKey, TranslationKey } from "@/i18n/translate";
import type { ExperimentId } from "@/lib/habits/experiments";

type ExperimentCard = { emoji: string; why: TranslationKey; effort: TranslationKey; goal: TranslationKey };

export const EXPERIMENT_CARDS: Record<ExperimentId, ExperimentCard> = {
  phoneAway: { emoji: "📵", why: "aipx2WhyPhoneAway", effort: "aipx2EffortWill", goal: "aipx2GoalFaster" },
  caffeineCutoff: { emoji: "☕", why: "aipx2WhyCaffeine", effort: "aipx2EffortWill", goal: "aipx2GoalFaster" },
  steadyBedtime: { emoji: "⏰", why: "aipx2WhySteady", effort: "aipx2EffortWill", goal: "aipx2GoalSteady" },
  breatheNightly: { emoji: "🌬️", why: "aipx2WhyBreathe", effort: "aipx2Effort5", goal: "aipx2GoalFaster" },
  coolRoom: { emoji: "🌡️", why: "aipx2WhyCool", effort: "aipx2EffortEasy", goal: "aipx2GoalDeeper" },
  noAlcohol: { emoji: "🍷", why: "aipx2WhyAlcohol", effort: "aipx2EffortWill", goal: "aipx2GoalDeeper" },
};

export function resultKey(delta: number | null): TextKey {
  if (delta === null) return "aipx2ResNone";
  if (delta === 0) return "aipx2ResFlat";
  return delta > 0 ? "aipx2ResUp" : "aipx2ResDown";
}
