import type { TranslationKey } from "@/i18n/translate";

/** The six results of the sleep personality quiz. */
export const SLEEP_TYPE_IDS = [
  "nightCreature",
  "snoozeAddict",
  "dreamer",
  "bedRotter",
  "sleepCeo",
  "sleepDegen",
] as const;

export type SleepTypeId = (typeof SLEEP_TYPE_IDS)[number];

export function isSleepTypeId(value: unknown): value is SleepTypeId {
  return SLEEP_TYPE_IDS.some((id) => id === value);
}

type SleepTypeCopy = Record<"name" | "quote" | "body" | "tags", TranslationKey>;

const copyOf = (name: `personality${Capitalize<SleepTypeId>}`): SleepTypeCopy => ({
  name,
  quote: `${name}Quote`,
  body: `${name}Body`,
  tags: `${name}Tags`,
});

export const SLEEP_TYPE_COPY: Record<SleepTypeId, SleepTypeCopy> = {
  nightCreature: copyOf("personalityNightCreature"),
  snoozeAddict: copyOf("personalitySnoozeAddict"),
  dreamer: copyOf("personalityDreamer"),
  bedRotter: copyOf("personalityBedRotter"),
  sleepCeo: copyOf("personalitySleepCeo"),
  sleepDegen: copyOf("personalitySleepDegen"),
};
