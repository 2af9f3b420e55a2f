import { useMemo } from "react";

import { type I18n, useI18n } from "@/i18n/language";
import { SHORT_DATE } from "@/i18n/shortDate";
import { formatHm } from "@/lib/night/nightTimes";
import { changeText } from "@/lib/numbers/signed";
import { dateOfDay, type DayKey } from "@/lib/time/dayKeys";
import { HOUR_MINUTES, MINUTE } from "@/lib/time/durations";
import { eveningToClock } from "@/lib/time/eveningClock";

import { NO_FIGURE } from "./wording";

function reviewFormats(i18n: I18n) {
  const { t, locale, formatDate, formatNumber, clockAtMinutes } = i18n;
  const duration = (ms: number | null) => (ms === null ? NO_FIGURE : formatHm(ms, locale).label);
  const hm = (minutes: number | null) => duration(minutes === null ? null : minutes * MINUTE);
  const day = (date: DayKey) => formatDate(dateOfDay(date), SHORT_DATE);
  const inHours = (minutes: number) => formatNumber(minutes / HOUR_MINUTES, { maximumFractionDigits: 1 });
  return {
    ...i18n,
    duration,
    day,
    inHours,
    figure: (value: number | null) => (value === null ? NO_FIGURE : formatNumber(value)),
    signed: (value: number) => changeText(value, formatNumber, "±"),
    signedDuration: (ms: number) => (ms < 0 ? "−" : "+") + duration(Math.abs(ms)),
    hm,
    hours: (minutes: number | null) =>
      minutes === null ? NO_FIGURE : t("rvxHoursShort", { value0: inHours(minutes) }),
    /** Of minutes since 18:00. */
    clock: (minutes: number) => clockAtMinutes(eveningToClock(minutes)),
    weekday: (date: DayKey) => formatDate(dateOfDay(date), { weekday: "short" }),
    dayRange: (start: DayKey, end: DayKey) => `${day(start)} – ${day(end)}`,
    /** January is 1. */
    monthName: (month: number, width: "narrow" | "short" | "long") =>
      formatDate(new Date(2001, month - 1, 15), { month: width }),
    monthKicker: (month: string) =>
      t("rvxMonthKicker", { value0: formatDate(dateOfDay(`${month}-01`), { month: "long", year: "numeric" }) }),
    yearKicker: (year: number) => t("rvxYearKicker", { value0: formatNumber(year, { useGrouping: false }) }),
  };
}

export type ReviewFormats = ReturnType<typeof reviewFormats>;

/** The current language, with the forms in which reviews write their figures. */
export function useFormat(): ReviewFormats {
  const i18n = useI18n();
  return useMemo(() => reviewFormats(i18n), [i18n]);
}
