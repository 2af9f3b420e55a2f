import type { TranslationKey } from "@/i18n/translate";

/** What each experiment is called, and how it is done. */
export const EXPERIMENT_TITLES = {
  phoneAway: { title: "expPhoneAway", how: "expPhoneAwayHow" },
  caffeineCutoff: { title: "expCaffeineCutoff", how: "expCaffeineCutoffHow" },
  steadyBedtime: { title: "expSteadyBedtime", how: "expSteadyBedtimeHow" },
  breatheNightly: { title: "expBreatheNightly", how: "expBreatheNightlyHow" },
  coolRoom: { title: "expCoolRoom", how: "expCoolRoomHow" },
  noAlcohol: { title: "expNoAlcohol", how: "expNoAlcoholHow" },
} as const satisfies Record<string, { title: TranslationKey; how: TranslationKey }>;

export type ExperimentId = keyof typeof EXPERIMENT_TITLES;
