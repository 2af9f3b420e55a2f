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
