import type { I18n } from "@/i18n/language";
import { CHRONOTYPES, HABIT_LABELS } from "@/lib/habits/habitLabels";
import type { QuestionId } from "@/lib/habits/questions";
import { type Chronotype, isNotable, type SleepProfile } from "@/lib/habits/sleepProfile";

export type TalkLine =
  | { kind: "experiment"; night: number }
  /** `start` is a minute of the day. */
  | { kind: "window"; start: number }
  | { kind: "habit"; id: QuestionId; delta: number }
  | { kind: "chrono"; type: Chronotype["type"] }
  | { kind: "learning"; nights: number };

/** What the companion has learned about the user's sleep; never empty. */
export function talkLines(profile: SleepProfile, experimentNight: number | null, nightsNeeded: number): TalkLine[] {
  const lines: TalkLine[] = [];
  if (experimentNight !== null) lines.push({ kind: "experiment", night: experimentNight });
  if (profile.bestWindow) lines.push({ kind: "window", start: profile.bestWindow.start });
  for (const { id, delta } of profile.sensitivities) {
    if (isNotable(id, delta)) lines.push({ kind: "habit", id, delta });
  }
  if (profile.chronotype) lines.push({ kind: "chrono", type: profile.chronotype.type });
  return lines.length > 0 ? lines : [{ kind: "learning", nights: Math.max(1, nightsNeeded - profile.nights) }];
}

export function talkText({ t, clockAtMinutes }: Pick<I18n, "t" | "clockAtMinutes">, line: TalkLine): string {
  switch (line.kind) {
    case "experiment":
      return t("companionTalkExperiment", { value0: line.night });
    case "window":
      return t("companionTalkWindow", { value0: clockAtMinutes(line.start) });
    case "habit": {
      const label = HABIT_LABELS[line.id];
      const values = { value0: label ? t(label) : line.id, value1: Math.abs(line.delta) };
      return t(line.delta < 0 ? "companionTalkHabitDown" : "companionTalkHabitUp", values);
    }
    case "chrono":
      return t("companionTalkChrono", { value0: t(CHRONOTYPES[line.type]) });
    case "learning":
      return t("companionTalkLearning", { value0: line.nights, count: line.nights });
  }
}
