import { formatDate, formatNumber } from "@/i18n/format";
import type { Locale } from "@/i18n/locale";
import { currentLocale, translate, type TranslationKey } from "@/i18n/translate";
import { clockDate, minuteOfDay, nextWakeAlarm, twoDigits } from "@/lib/time/clockTime";
import { MINUTE, SECOND } from "@/lib/time/durations";

import type { SleepEventKind } from "./types";

/** A stopwatch's text: 07:05, and with hours 01:07:05. */
export function formatElapsed(ms: number, forceHours = false): string {
  const total = Math.max(0, Math.floor(ms / SECOND));
  const hours = Math.floor(total / 3600);
  const rest = [Math.floor((total % 3600) / 60), total % 60];
  return (forceHours || hours > 0 ? [hours, ...rest] : rest).map(twoDigits).join(":");
}

export function formatHm(ms: number, language: Locale = currentLocale()) {
  const total = Math.max(0, Math.round(ms / MINUTE));
  const hours = Math.floor(total / 60);
  const minutes = total % 60;
  const label = translate("durationHoursMinutes", {
    lng: language,
    value0: formatNumber(hours, undefined, language),
    value1: formatNumber(minutes, { minimumIntegerDigits: 2 }, language),
  });
  return { hours, minutes, label };
}

export function formatNightDate(instant: Date | string | number, language: Locale = currentLocale()): string {
  const date = new Date(instant);
  if (Number.isNaN(date.getTime())) return translate("unknownNight", { lng: language });
  return formatDate(date, { weekday: "short", month: "short", day: "numeric" }, language);
}

const DISRUPTION_KEYS: Partial<Record<SleepEventKind, TranslationKey>> = {
  snore: "snore",
  cough: "cough",
  talk: "talk",
  movement: "tossing",
  noise: "noise",
};

export function disruptionLabel(kind: SleepEventKind, language: Locale = currentLocale()): string {
  return translate(DISRUPTION_KEYS[kind] ?? "unevenBreath", { lng: language });
}

export function shiftWakeAlarm(alarm: Date, minutes: number, now = new Date()): Date {
  return nextWakeAlarm(clockDate(minuteOfDay(alarm) + minutes), now);
}

export function nextAlarmAt(hours = 7, minutes = 30): Date {
  return nextWakeAlarm(clockDate(hours * 60 + minutes));
}

export function shiftAlarm(alarm: Date, minutes: number): Date {
  return shiftWakeAlarm(alarm, minutes);
}
