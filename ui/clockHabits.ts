import { getCalendars } from "expo-localization";

import { intlLocale } from "@/i18n/intlLocale";

/** The device's own setting wins over the habit of the language. */
export function usesTwelveHourClock(locale: string): boolean {
  const uses24HourClock = getCalendars()[0]?.uses24hourClock;
  if (typeof uses24HourClock === "boolean") return !uses24HourClock;
  try {
    return new Intl.DateTimeFormat(intlLocale(locale), { hour: "numeric" }).resolvedOptions().hour12 === true;
  } catch {
    return false;
  }
}

export type DateField = "year" | "month" | "day";

function isDateField(type: string): type is DateField {
  return type === "year" || type === "month" || type === "day";
}

/** The order in which a language writes a date. */
export function dateFieldOrder(locale: string): DateField[] {
  try {
    const format = new Intl.DateTimeFormat(intlLocale(locale), { year: "numeric", month: "short", day: "numeric" });
    const parts = format.formatToParts(new Date(2000, 10, 22));
    const order = parts.map((part) => part.type).filter(isDateField);
    if (order.length === 3) return order;
  } catch {
    // The usual order below stands in.
  }
  return /^(zh|ja|ko)/.test(locale) ? ["year", "month", "day"] : ["month", "day", "year"];
}
