import * as json from "@/lib/json/readers";

/** What was already celebrated; a field is null until its first value is stored. */
export type Moments = { streakHigh: number | null; badges: string[] | null };

export type StreakMoment = { kind: "milestone" | "best"; nights: number };

export const EMPTY_MOMENTS: Moments = { streakHigh: null, badges: null };

const STREAK_MILESTONES = [3, 7, 14, 21, 30, 50, 100, 200, 365];
/** Beating a shorter streak than this is no news. */
const LEAST_HIGH_TO_BEAT = 3;

const readMoments = json.object<Moments>({
  streakHigh: json.or(json.count, null),
  badges: json.or(json.goodRows(json.string), null),
});

export const parseMoments = (text: string): Moments => json.parseOr(text, readMoments, EMPTY_MOMENTS);

export function streakMoment(high: number | null, streak: number): StreakMoment | null {
  if (high === null || !Number.isFinite(streak) || streak <= high) return null;
  const passed = STREAK_MILESTONES.filter((nights) => nights > high && nights <= streak).pop();
  if (passed) return { kind: "milestone", nights: passed };
  return high >= LEAST_HIGH_TO_BEAT ? { kind: "best", nights: streak } : null;
}

export function nextStreakHigh(high: number | null, streak: number): number {
  return Math.max(high ?? 0, Number.isFinite(streak) ? Math.floor(streak) : 0);
}

/** The first list is only stored, never celebrated. */
export function newBadges(stored: readonly string[] | null, unlocked: readonly string[]): string[] {
  return stored === null ? [] : unlocked.filter((id) => !stored.includes(id));
}
