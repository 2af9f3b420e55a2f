import { wholeCount } from "@/lib/numbers/wholeCount";
import { HOUR_MINUTES, MINUTE } from "@/lib/time/durations";

import {
  type DormWeek,
  type MorningRow,
  type Roommate,
  TONIGHT_STATES,
  type TonightRow,
  type TonightState,
  type WeekRow,
} from "./types";
import { DORM_MAX_MEMBERS } from "./vocabulary";

export const DORM_TABS = ["tonight", "morning", "week"] as const;
export type DormTab = (typeof DORM_TABS)[number];

export const DORM_METRICS = ["overall", "score", "duration", "regularity"] as const;
export type DormMetric = (typeof DORM_METRICS)[number];

export const DORM_WEEK_MIN_NIGHTS = 3;
export const DORM_FRIENDS = { min: 2, max: 8 } as const;

const SINCE_STEP_MS = 10 * MINUTE;
const SLEEP_STEP_MINUTES = 5;

const youFirst = (a: Roommate, b: Roommate) => Number(b.you) - Number(a.you);
const byName = (a: Roommate, b: Roommate) => a.name.localeCompare(b.name);

export function defaultDormTab(hour: number): DormTab {
  const ofDay = Number.isFinite(hour) ? ((Math.floor(hour) % 24) + 24) % 24 : 0;
  if (ofDay >= 18 || ofDay < 4) return "tonight";
  return ofDay < 12 ? "morning" : "week";
}

/** Roommates never learn an exact time. */
export function roundedSince(instant: string | null): string | null {
  const time = Date.parse(instant ?? "");
  return Number.isNaN(time) ? null : new Date(Math.floor(time / SINCE_STEP_MS) * SINCE_STEP_MS).toISOString();
}

type OwnEvening = { recordingSince: string | null; readyAt: string | null };

function withOwnEvening(row: TonightRow, { recordingSince, readyAt }: OwnEvening): TonightRow {
  if (recordingSince && row.state !== "tracking")
    return { ...row, state: "tracking", since: roundedSince(recordingSince) };
  return readyAt && row.state === "not_yet" ? { ...row, state: "ready", since: roundedSince(readyAt) } : row;
}

/** The server's list may lag behind what the user has just done on this phone. */
export function tonightRows(rows: readonly TonightRow[], own: OwnEvening): TonightRow[] {
  const order = ({ state }: TonightRow) => TONIGHT_STATES.indexOf(state);
  return rows
    .map((row) => (row.you ? withOwnEvening(row, own) : row))
    .sort((a, b) => youFirst(a, b) || order(a) - order(b) || byName(a, b));
}

export function tonightTally(rows: readonly TonightRow[]) {
  const count = (state: TonightState) => rows.filter((row) => row.state === state).length;
  const [tracking, done] = [count("tracking"), count("done")];
  return {
    not_yet: count("not_yet"),
    ready: count("ready"),
    tracking,
    done,
    settled: tracking + done,
    total: rows.length,
  };
}

export function morningRows(rows: readonly MorningRow[]): MorningRow[] {
  return [...rows].sort((a, b) => youFirst(a, b) || (b.score ?? -1) - (a.score ?? -1) || byName(a, b));
}

/** To the nearest five minutes. */
export function sleepParts(ms: number | null): { hours: number; minutes: number } | null {
  if (ms === null || !Number.isFinite(ms) || ms < 0) return null;
  const total = Math.round(ms / (SLEEP_STEP_MINUTES * MINUTE)) * SLEEP_STEP_MINUTES;
  return { hours: Math.floor(total / HOUR_MINUTES), minutes: total % HOUR_MINUTES };
}

export function regularityBand(value: number | null): "steady" | "fair" | "loose" | null {
  if (value === null || !Number.isFinite(value)) return null;
  if (value >= 80) return "steady";
  return value >= 50 ? "fair" : "loose";
}

export type RankedRow = { row: WeekRow; place: number | null; value: number | null };

function metricValue(row: WeekRow, metric: DormMetric): number | null {
  return metric === "overall" ? row.composite : row[metric];
}

/** Equal values share a place. The overall ranking is the server's. */
export function rankBy(rows: readonly WeekRow[], metric: DormMetric): RankedRow[] {
  const unranked = rows.filter((row) => !row.qualified).map((row) => ({ row, place: null, value: null }));
  const ranked = rows
    .filter((row) => row.qualified)
    .map((row) => ({ row, place: row.rank, value: metricValue(row, metric) }));
  if (metric === "overall") return [...ranked, ...unranked];
  ranked.sort((a, b) => (b.value ?? -1) - (a.value ?? -1));
  const placed = ranked.map((entry) => ({
    ...entry,
    place: ranked.findIndex(({ value }) => value === entry.value) + 1,
  }));
  return [...placed, ...unranked];
}

export function nightsToQualify(nights: number, minimum = DORM_WEEK_MIN_NIGHTS): number {
  return Math.max(0, minimum - wholeCount(nights));
}

export function bestSleepers(week: DormWeek | null): WeekRow[] {
  return week?.rows.filter(({ id }) => week.best.includes(id)).sort(byName) ?? [];
}

/** `needed` is how many must still move in before the weekly ranking starts. */
export function dormSize(memberCount: number, capacity = DORM_MAX_MEMBERS) {
  const members = wholeCount(memberCount);
  const friends = Math.max(0, members - 1);
  const needed = Math.max(0, DORM_FRIENDS.min - friends);
  const free = Math.max(0, Math.min(capacity, DORM_FRIENDS.max + 1) - members);
  return { friends, needed, free, full: free === 0, ready: needed === 0 };
}
