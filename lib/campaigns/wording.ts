import type { I18n, TranslationKey } from "@/i18n/language";
import * as json from "@/lib/json/readers";
import { MINUTE } from "@/lib/time/durations";

import { LUCKY_DIGIT_RULE } from "./rules";
import type { Campaign } from "./types";

/** An instant as the clocks of the campaign's zone show it. */
export function campaignTime({ timeZone }: Campaign, instant: string, formatDate: I18n["formatDate"]): string {
  const parts = { month: "short", day: "numeric", hour: "2-digit", minute: "2-digit" } as const;
  return formatDate(Date.parse(instant), { ...parts, timeZone });
}

export function reminderMessage({ periods }: Campaign, t: I18n["t"]): string {
  const drawn = periods.filter(({ revealed, parameters }) => revealed && parameters.targetDigit !== undefined).at(-1);
  const digit = drawn?.parameters.targetDigit;
  const result =
    drawn && digit !== undefined ? t("campaignDailyResult", { date: drawn.key, digit }) : t("campaignAwaitingReveal");
  return `${t("campaignDailyIntro")}\n\n${result}`;
}

const readLimits = json.or(
  json.object({ minScoreInclusive: json.number, minRecordingMs: json.number, minSleepMs: json.number }),
  null,
);

function timingKey(drawTiming: unknown): TranslationKey {
  if (drawTiming === "at_sleep_window_start") return "campaignTimingRuleEarly";
  return drawTiming === "before_sleep_window" ? "campaignOtherRules" : "campaignTimingRule";
}

/** The paragraphs that say how to take part. */
export function campaignRuleTexts({ rule: { type, version, settings } }: Campaign, t: I18n["t"]): string[] {
  if (type !== LUCKY_DIGIT_RULE || version !== 1) return [t("campaignOtherRules")];
  const limits = readLimits(settings);
  const entry = limits
    ? t("campaignSleepRules", {
        score: limits.minScoreInclusive,
        recording: limits.minRecordingMs / MINUTE,
        sleep: limits.minSleepMs / MINUTE,
      })
    : t("campaignOtherRules");
  const planDays = Number(settings.minPlanDays);
  const plan = planDays > 0 ? [t("campaignPlanRule", { value0: planDays })] : [];
  return [...new Set([entry, t(timingKey(settings.drawTiming)), ...plan])];
}
