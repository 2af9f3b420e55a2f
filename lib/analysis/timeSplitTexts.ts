import type { I18n, TranslationKey } from "@/i18n/language";
import { formatHm } from "@/lib/night/nightTimes";
import { HOUR } from "@/lib/time/durations";

import { GOAL_MS, type NightView } from "./nightView";
import type { TimeSplit } from "./timeSplit";

export type SplitZone = { key: "latency" | "asleep" | "unobserved" | "awake"; ms: number; label: TranslationKey };
export type SplitMark = { key: "bed" | "asleep" | "woke" | "up"; at: string | null; label: TranslationKey };

/** The parts of the time in bed that took any time; sleep is always among them. */
export function splitZones(split: TimeSplit): SplitZone[] {
  const zones: SplitZone[] = [
    { key: "latency", ms: split.latencyMs ?? 0, label: "rpxSplitLatency" },
    { key: "asleep", ms: split.sleepMs, label: "rpxSplitAsleep" },
    { key: "unobserved", ms: split.unobservedMs, label: "rpxSplitUnobserved" },
    { key: "awake", ms: split.awakeMs, label: "rpxSplitAwake" },
  ];
  return zones.filter(({ key, ms }) => ms > 0 || key === "asleep");
}

export function splitMarks(split: TimeSplit): SplitMark[] {
  return [
    { key: "bed", at: split.inBedAt, label: "deepInBed" },
    { key: "asleep", at: split.asleepAt, label: "deepAsleep" },
    { key: "woke", at: split.wokeAt, label: "deepWoke" },
    { key: "up", at: split.upAt, label: "rpxUp" },
  ];
}

export function goalText({ goalPercent, sleepMs }: NightView, { t, locale }: Pick<I18n, "t" | "locale">): string {
  const hours = GOAL_MS / HOUR;
  return goalPercent >= 100
    ? t("rpxGoalMet", { value0: hours })
    : t("rpxGoalProgress", { value0: formatHm(sleepMs, locale).label, value1: hours });
}
