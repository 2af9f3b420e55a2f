import type { TranslationKey } from "@/i18n/translate";

import { SUP_REWARDS } from "./rewardRules";
import type { ChallengeDays } from "./types";

export type ChallengeTier = { days: ChallengeDays; titleKey: TranslationKey; taglineKey: TranslationKey };

export const CHALLENGES: readonly ChallengeTier[] = [
  { days: 7, titleKey: "7dayBetterSleep", taglineKey: "buildAConsistentSleepHabit" },
  { days: 14, titleKey: "14dayDeepSleep", taglineKey: "sleepDeeperLiveBrighter" },
  { days: 21, titleKey: "21dayMoreEnergy", taglineKey: "wakeUpToANewYou" },
];

export function challengeTier(days: number | null): ChallengeTier | null {
  return CHALLENGES.find((tier) => tier.days === days) ?? null;
}

export function challengeReward(days: ChallengeDays): number {
  return SUP_REWARDS[`challenge_${days}`];
}
