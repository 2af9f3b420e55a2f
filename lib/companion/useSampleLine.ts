import { useI18n } from "@/i18n/language";
import { formatHm } from "@/lib/night/nightTimes";
import { MINUTE } from "@/lib/time/durations";

import { NEUTRAL_MOOD } from "./mood";
import type { CompanionPersonality } from "./personality";
import { SAMPLE_SITUATIONS, speak, speechText } from "./speechRules";
import { useRevozAddress } from "./voice";

/** What a personality sounds like, without opening or closing; each turn is another situation. */
export function useSampleLine(personality: CompanionPersonality, turn: number): string {
  const { t, locale } = useI18n();
  const { buddy, address, title } = useRevozAddress();
  const situation = SAMPLE_SITUATIONS[turn % SAMPLE_SITUATIONS.length] ?? { kind: "greeting" };
  const line = speak({ ...personality, talk: "normal" }, situation, {
    buddy,
    name: address,
    title,
    mood: NEUTRAL_MOOD,
  });
  return speechText(t, line, (minutes) => formatHm(minutes * MINUTE, locale).label).main;
}
