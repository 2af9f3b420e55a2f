import type { I18n } from "@/i18n/language";
import type { TextKey, TranslationKey } from "@/i18n/translate";

import { SCORE_STEP } from "./periodAnalysis";
import type { CheckInBasis, Confidence } from "./types";
import type { YearlyReview } from "./yearlyReview";

type Translate = I18n["t"];

const CONFIDENCE: Record<Confidence, TranslationKey> = {
  low: "hpxWiConfLow",
  medium: "hpxWiConfMedium",
  high: "hpxWiConfHigh",
};

export function checkInBasis(t: Translate, { nights, answers }: CheckInBasis): string {
  return t("hpxWiBasis", { value0: nights, value1: answers, count: nights });
}

export function yearBasis(t: Translate, { nights, activeMonths }: YearlyReview["basis"]): string {
  if (nights === 1) return t("rvxBasisYearOneNight");
  return t("rvxBasisYear", { value0: nights, value1: activeMonths, count: activeMonths });
}

export function withConfidence(t: Translate, basis: string, confidence: Confidence): string {
  return `${basis} · ${t(CONFIDENCE[confidence])}`;
}

/** Tells of a change in points; one smaller than `step` is none. */
export function changeLine(
  t: Translate,
  change: number,
  keys: Record<"up" | "down", TextKey> & { same: TranslationKey },
  step = SCORE_STEP,
): string {
  if (Math.abs(change) < step) return t(keys.same);
  return t(change > 0 ? keys.up : keys.down, { value0: Math.abs(change) });
}
