import { useI18n } from "@/i18n/language";
import type { TextKey } from "@/i18n/translate";
import { earlierBedHelps } from "@/lib/analysis/deepReading";
import { wholeNightScore } from "@/lib/analysis/nightView";
import { useApp } from "@/lib/night/app";
import type { SleepSummary } from "@/lib/night/types";

import { type CompanionMood, moodFor } from "./collectibles";

const MOOD_LINES: Record<CompanionMood, TextKey> = {
  glowing: "companionMoodGlowing",
  cozy: "companionMoodCozy",
  sleepy: "companionMoodSleepy",
  waiting: "companionMoodWaiting",
};

/** How a character feels about last night; `recordings` are all there are, the naps included. */
export function moodLine(
  night: SleepSummary | null | undefined,
  recordings: readonly SleepSummary[],
): { key: TextKey; value0: number } {
  const score = (night && wholeNightScore(night)) || null;
  const mood = moodFor(score);
  const idle = mood === "sleepy" && night && !earlierBedHelps(night, recordings);
  return { key: idle ? "companionMoodSleepyEasy" : MOOD_LINES[mood], value0: score ?? 0 };
}

export function useMoodLine(night: SleepSummary | null | undefined): string {
  const { t } = useI18n();
  const { key, ...values } = moodLine(night, useApp().nights);
  return t(key, values);
}
