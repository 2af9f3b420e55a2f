import type { I18n, TranslationKey } from "@/i18n/language";
import { formatHm } from "@/lib/night/nightTimes";
import { MINUTE } from "@/lib/time/durations";

import type { ComparedKey, ComparisonRow } from "./recentNights";

const TREND_ROW_LABELS: Record<ComparedKey, TranslationKey> = {
  score: "sleepScore",
  sleep: "reportSleptFor",
  efficiency: "reportEfficiencyShort",
  latency: "reportLatency",
};

/** The four cells of a row that sets a night against the recent average. */
export function comparisonTexts(row: ComparisonRow, i18n: Pick<I18n, "t" | "locale" | "formatNumber">) {
  const { key, value, average, delta } = row;
  const { t, locale, formatNumber } = i18n;
  const amount = (figure: number) => (key === "sleep" ? formatHm(figure * MINUTE, locale).label : formatNumber(figure));
  const withUnit = (figure: number) => {
    if (key === "latency") return t("reportMinutes", { value0: figure });
    return key === "efficiency" ? `${amount(figure)}%` : amount(figure);
  };
  return {
    label: t(TREND_ROW_LABELS[key]),
    value: withUnit(value),
    average: withUnit(average),
    difference: delta === 0 ? "0" : (delta > 0 ? "+" : "−") + amount(Math.abs(delta)),
  };
}
