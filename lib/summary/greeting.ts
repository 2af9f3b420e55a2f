import type { TranslationKey } from "@/i18n/translate";
import { wakeSky } from "@/ui/motionMath";

export type Greeting = { sky: ReturnType<typeof wakeSky>; title: TranslationKey; line: TranslationKey };

/** The greeting for waking up at this hour. */
export function greetingAt(hour: number): Greeting {
  const sky = wakeSky(hour);
  if (sky === "night") return { sky, title: "skyStillNightTitle", line: "skyStillNightLine" };
  return { sky, title: hour < 12 ? "skyMorningTitle" : "skyDayTitle", line: "skyMorningLine" };
}
