import type { TranslationKey } from "@/i18n/translate";
import type { QuestionId } from "@/lib/habits/questions";
import { effectOf } from "@/lib/habits/sleepProfile";
import { isKeyOf } from "@/lib/json/isKeyOf";

export const MIN_GROUP = 20;
export const WINDOW_DAYS = 90;

/** `delta`: score points on nights with the habit against nights without; null while the groups are too small. */
export type Finding = { id: string; delta: number | null; people: number };

/** What everybody's shared check-ins show. */
export type Population = {
  minGroup: number;
  windowDays: number;
  people: number;
  checkins: number;
  findings: Finding[];
};

export type HabitId = Exclude<QuestionId, "woke">;
export type HabitFinding = Finding & { id: HabitId };

export const HABIT_TILE: Record<HabitId, { emoji: string; label: TranslationKey }> = {
  caffeine: { emoji: "☕", label: "aipx2HCaffeine" },
  screen: { emoji: "📱", label: "aipx2HScreen" },
  alcohol: { emoji: "🍷", label: "aipx2HAlcohol" },
  exercise: { emoji: "🏃", label: "aipx2HExercise" },
  stress: { emoji: "😣", label: "aipx2HStress" },
  nap: { emoji: "😴", label: "aipx2HNap" },
  lateMeal: { emoji: "🍜", label: "aipx2HLateMeal" },
  warmRoom: { emoji: "🥵", label: "aipx2HWarmRoom" },
  water: { emoji: "💧", label: "aipx2HWater" },
};

/** The findings about habits that the app knows, the strongest first. */
export function sortFindings(findings: readonly Finding[]): HabitFinding[] {
  const strength = ({ delta }: Finding) => (delta === null ? -1 : Math.abs(delta));
  return findings
    .filter((finding): finding is HabitFinding => isKeyOf(HABIT_TILE, finding.id))
    .filter(({ id, delta }) => effectOf(id, delta) === delta)
    .sort((a, b) => strength(b) - strength(a));
}
