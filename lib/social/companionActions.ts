import type { TranslationKey } from "@/i18n/translate";

export type CompanionAction = {
  id: "hop" | "wiggle" | "spinPeek" | "sway" | "wave";
  label: TranslationKey;
  /** One loop, in milliseconds. */
  cycle: number;
};

const COMPANION_ACTIONS = [
  { id: "hop", label: "slpxActHop", cycle: 2200 },
  { id: "wiggle", label: "slpxActWiggle", cycle: 2400 },
  { id: "spinPeek", label: "slpxActSpinPeek", cycle: 3400 },
  { id: "sway", label: "slpxActSway", cycle: 3600 },
  { id: "wave", label: "slpxActWave", cycle: 2000 },
] as const;

export function pickCompanionAction(random: () => number = Math.random): CompanionAction {
  return COMPANION_ACTIONS[Math.floor(random() * COMPANION_ACTIONS.length)] ?? COMPANION_ACTIONS[0];
}
