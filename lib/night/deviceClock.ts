import { getCalendars } from "expo-localization";

import { formatTime } from "@/i18n/format";
import type { Locale } from "@/i18n/locale";
import { currentLocale } from "@/i18n/translate";

/** The clock time of an instant, on the 12- or 24-hour clock that the device is set to. */
export function formatClock(instant: string | number, language: Locale = currentLocale()): string {
  return formatClockDate(new Date(instant), language);
}

export function formatClockDate(date: Date, language: Locale = currentLocale()): string {
  if (Number.isNaN(date.getTime())) return "--:--";
  return formatTime(date, getCalendars()[0]?.uses24hourClock, language);
}
