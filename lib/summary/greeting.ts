import type { TextKey, TranslationKey } from "@/i18n/translate";
import { HOUR } from "@/lib/time/durations";
import { wakeSky } from "@/ui/motionMath";

export type Greeting = {
  sky: ReturnType<typeof wakeSky>;
  /** The companion is up, as the line says. */
  awake: boolean;
  title: TranslationKey;
  line: TextKey;
};

/** For who looks at a night; only right after it can the rest of the dark hours still be slept. */
export function greetingAt(now: Date, endedAt: string | undefined): Greeting {
  const hour = now.getHours();
  const sky = wakeSky(hour);
  const justUp = now.getTime() - Date.parse(endedAt ?? "") < HOUR;
  if (sky === "night" && justUp) return { sky, awake: false, title: "skyStillNightTitle", line: "skyStillNightLine" };
  const morning = sky === "morning" && hour < 12;
  return { sky, awake: true, title: morning ? "skyMorningTitle" : "skyDayTitle", line: "skyMorningLine" };
}
