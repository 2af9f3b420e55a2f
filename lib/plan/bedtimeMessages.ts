import type { TranslationKey } from "@/i18n/translate";
import { DAY } from "@/lib/time/durations";

export type BedtimeMessage = {
  id: string;
  kind: "comfort" | "sleep-tip";
  titleKey: TranslationKey;
  bodyKey: TranslationKey;
};

/** One for each evening in turn, a comforting one after every tip. */
export const BEDTIME_MESSAGES: readonly BedtimeMessage[] = (
  [
    ["unwind", "Unwind"],
    ["dim-lights", "DimLights"],
    ["tomorrow", "Tomorrow"],
    ["room", "Room"],
    ["breathe", "Breathe"],
    ["screens", "Screens"],
    ["ritual", "Ritual"],
    ["steady", "Steady"],
    ["book", "Book"],
    ["caffeine", "Caffeine"],
    ["comfortable", "Comfortable"],
    ["meal", "Meal"],
    ["notebook", "Notebook"],
    ["daylight", "Daylight"],
    ["rest", "Rest"],
    ["alcohol", "Alcohol"],
  ] as const
).map(([id, name], index) => ({
  id,
  kind: index % 2 === 0 ? "comfort" : "sleep-tip",
  titleKey: `bedtime${name}Title`,
  bodyKey: `bedtime${name}Body`,
}));

/** Counts calendar days, so that no clock change repeats or skips a message. */
export function bedtimeMessageForDate(date: Date): BedtimeMessage {
  const day = Date.UTC(date.getFullYear(), date.getMonth(), date.getDate()) / DAY;
  const { length } = BEDTIME_MESSAGES;
  return BEDTIME_MESSAGES[((day % length) + length) % length]!;
}
