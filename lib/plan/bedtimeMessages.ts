import type { TranslationKey } from "@/i18n/translate";
import { dayNumber, dayStamp } from "@/lib/time/dayKeys";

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

export function bedtimeMessageForDate(date: Date): BedtimeMessage {
  const day = dayNumber(dayStamp(date));
  const { length } = BEDTIME_MESSAGES;
  return BEDTIME_MESSAGES[((day % length) + length) % length]!;
}
