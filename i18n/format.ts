import { tenths } from "@/lib/numbers/tenths";
import { wrapMinutes } from "@/lib/time/clockTime";
import { MINUTE } from "@/lib/time/durations";

import { intlLocale } from "./intlLocale";
import type { Locale } from "./locale";
import { currentLocale } from "./translate";

const CACHE_LIMIT = 64;

type Options = Intl.NumberFormatOptions | Intl.DateTimeFormatOptions;

/** Building a locale formatter costs far more than using one, so each is kept by locale and options. */
function formatterCache<O extends Options, F>(build: (locale: string, options: O | undefined) => F) {
  const cache = new Map<string, F>();
  return {
    get(locale: string, options?: O): F {
      const given = Object.entries(options ?? {}).filter(([, value]) => value !== undefined);
      // A formatter stays in the time zone in which it was built. Winter and summer tell the zones apart.
      const zone = [0, 6].map((month) => new Date(2026, month).getTimezoneOffset());
      const key = JSON.stringify([locale, zone, given.sort(([a], [b]) => (a < b ? -1 : 1))]);
      const kept = cache.get(key);
      if (kept) return kept;
      const formatter = build(intlLocale(locale), options);
      const [oldest] = cache.keys();
      if (cache.size >= CACHE_LIMIT && oldest !== undefined) cache.delete(oldest);
      cache.set(key, formatter);
      return formatter;
    },
    clear: () => cache.clear(),
  };
}

const numbers = formatterCache((locale, options?: Intl.NumberFormatOptions) => new Intl.NumberFormat(locale, options));
const dates = formatterCache(
  (locale, options?: Intl.DateTimeFormatOptions) => new Intl.DateTimeFormat(locale, options),
);

/** Formatters built under earlier device settings are not used again. */
export function clearFormatters(): void {
  numbers.clear();
  dates.clear();
}

export function formatNumber(value: number, options?: Intl.NumberFormatOptions, locale: Locale = currentLocale()) {
  const formatter = numbers.get(locale, options);
  const text = formatter.format(value);
  // Engines write "-0" for what rounds to nothing.
  return value <= 0 && text === formatter.format(-0) ? formatter.format(0) : text;
}

function oneDecimal(value: number): string {
  return String(tenths(value));
}

const TEN_THOUSAND: Record<Exclude<Locale, "en">, string> = { ja: "万", "zh-CN": "万", "zh-TW": "万", ko: "만" };

/** A compact count: 12.3k in English, 1.2 of ten thousand in the other languages. */
export function formatCountK(value: number, locale: Locale = currentLocale()): string {
  if (typeof value !== "number" || !Number.isFinite(value)) return "0";
  const count = Math.max(0, Math.trunc(value));
  if (locale === "en") return count < 1_000 ? String(count) : `${oneDecimal(count / 1_000)}k`;
  if (count < 10_000) return formatNumber(count, undefined, locale);
  return oneDecimal(count / 10_000) + TEN_THOUSAND[locale];
}

export function formatDate(
  value: Date | number,
  options?: Intl.DateTimeFormatOptions,
  locale: Locale = currentLocale(),
): string {
  // Also a number beyond the last date that there is becomes no time at all.
  const instant = typeof value === "string" ? NaN : new Date(Number(value ?? NaN)).getTime();
  return Number.isNaN(instant) ? "—" : dates.get(locale, options).format(instant);
}

export function formatTime(
  value: Date | number,
  uses24HourClock?: boolean | null,
  locale: Locale = currentLocale(),
  timeZone?: string,
): string {
  const hour12 = typeof uses24HourClock === "boolean" ? !uses24HourClock : undefined;
  const text = formatDate(value, { hour: "numeric", minute: "2-digit", hour12, timeZone }, locale);
  // Some engines write the first minutes of a 24-hour day as 24:05.
  return uses24HourClock === true ? text.replace(/^24(?=:)/, "00") : text;
}

function paddedClock(date: Date, locale: Locale, timeZone?: string): string {
  return formatTime(date, true, locale, timeZone).replace(/^\d(?=:)/, "0$&");
}

/** Hour and minute on a 24-hour clock; takes a date, milliseconds or an ISO 8601 text. */
export function clock24(value: Date | number | string, locale: Locale = currentLocale()): string {
  return paddedClock(value instanceof Date ? value : new Date(value), locale);
}

/** The clock text of a minute of the day; minutes outside the day wrap. */
export function clockAtMinutes(minutes: number, locale: Locale = currentLocale()): string {
  const minute = wrapMinutes(Math.round(minutes));
  // A fixed day in UTC: a planned 02:30 reads 02:30 also on the day the clocks skip it.
  return paddedClock(new Date(minute * MINUTE), locale, "UTC");
}

/** The formatters, bound to one language. */
export function formattersOf(locale: Locale) {
  return {
    formatNumber: (value: number, options?: Intl.NumberFormatOptions) => formatNumber(value, options, locale),
    formatCountK: (value: number) => formatCountK(value, locale),
    formatDate: (value: Date | number, options?: Intl.DateTimeFormatOptions) => formatDate(value, options, locale),
    formatTime: (value: Date | number, uses24HourClock?: boolean | null, timeZone?: string) =>
      formatTime(value, uses24HourClock, locale, timeZone),
    clock24: (value: Date | number | string) => clock24(value, locale),
    clockAtMinutes: (minutes: number) => clockAtMinutes(minutes, locale),
  };
}
