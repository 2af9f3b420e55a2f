import type { I18n } from "@/i18n/language";
import type { TranslationKey } from "@/i18n/translate";
import { twoDigits } from "@/lib/time/clockTime";
import type { DayKey } from "@/lib/time/dayKeys";
import { HOUR, HOUR_MINUTES, MINUTE, SECOND } from "@/lib/time/durations";

import type { HealthConnection } from "./records";
import { REPORT_STAGE_ORDER, type ReportStage, type SourceReport } from "./sourceReport";

export const REPORT_STAGE_LABELS: Record<ReportStage, TranslationKey> = {
  awake: "healthReportAwake",
  rem: "healthReportRem",
  light: "healthReportCore",
  deep: "healthReportDeep",
  asleep: "healthReportAsleep",
  unknown: "healthReportUnknown",
};

export function presentStages({ stageMs }: SourceReport): ReportStage[] {
  return REPORT_STAGE_ORDER.filter((stage) => stageMs[stage] > 0);
}

/** Never rounded up: a device's figure is shown as no more than it was. */
export function hoursAndMinutes(ms: number, t: I18n["t"]): string {
  return t("durationHoursMinutes", { value0: Math.floor(ms / HOUR), value1: Math.floor(ms / MINUTE) % HOUR_MINUTES });
}

export function reportDuration(ms: number | null, t: I18n["t"]): string {
  if (ms === null) return t("healthReportNotRecorded");
  return ms < MINUTE ? t("durationSeconds", { value0: Math.floor(ms / SECOND) }) : hoursAndMinutes(ms, t);
}

const TWO_DIGITS: Intl.DateTimeFormatOptions = { hour: "2-digit", minute: "2-digit" };

/** What the source's own clock showed, wherever this phone is now. */
export function recordClock(
  instant: string | number,
  offsetMinutes: number,
  formatDate: I18n["formatDate"],
  form = TWO_DIGITS,
): string {
  return formatDate(new Date(instant).getTime() + offsetMinutes * MINUTE, { ...form, timeZone: "UTC" });
}

export function offsetLabel(minutes: number): string {
  const size = Math.abs(minutes);
  return `UTC${minutes < 0 ? "−" : "+"}${twoDigits(Math.floor(size / HOUR_MINUTES))}:${twoDigits(size % HOUR_MINUTES)}`;
}

/** No change of the clocks moves noon to another day. */
export function noonOf(day: DayKey): Date {
  return new Date(`${day}T12:00:00`);
}

export function connectionStateKey(connection: HealthConnection | null): TranslationKey {
  if (connection?.status === "active") return "healthConnected";
  return connection?.status === "paused" ? "healthSyncPaused" : "healthNotConnected";
}
