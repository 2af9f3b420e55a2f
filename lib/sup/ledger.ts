import type { I18n } from "@/i18n/language";
import { changeText } from "@/lib/numbers/signed";
import { type DayKey, dayStamp } from "@/lib/time/dayKeys";

import type { SupLedgerEntry } from "./types";

/** A summary carries no more entries than these. */
export const LATEST_ENTRIES = 50;

export type LedgerDay = { key: DayKey; date: Date; net: number; entries: (SupLedgerEntry & { when: Date })[] };

/** Neighbouring entries of one local day; those without a readable time are left out. */
export function groupByDay(entries: readonly SupLedgerEntry[]): LedgerDay[] {
  const days: LedgerDay[] = [];
  for (const entry of entries) {
    const when = new Date(entry.createdAt);
    const key = dayStamp(when);
    if (!key) continue;
    const last = days.at(-1);
    const day: LedgerDay = last?.key === key ? last : { key, date: when, net: 0, entries: [] };
    if (day !== last) days.push(day);
    day.net += entry.amount;
    day.entries.push({ ...entry, when });
  }
  return days;
}

export function signedSup(amount: number, { formatNumber }: Pick<I18n, "formatNumber">): string {
  return changeText(amount, formatNumber);
}

export function balanceFontSize({ length }: string): number {
  if (length <= 7) return 46;
  return length <= 10 ? 36 : 28;
}
