import { bestNightPerDay } from "@/lib/habits/sleepProfile";
import { streakLength } from "@/lib/habits/streaks";
import type { SleepSummary } from "@/lib/night/types";
import type { Recipe } from "@/lib/recipes/recipe";
import { addCalendarDays, dayStamp } from "@/lib/time/dayKeys";

export const SHARE_MOMENTS = ["best", "streak", "recipe", "adopted", "top"] as const;

/** A good moment to ask somebody to share their sleep. */
export type ShareMoment = (typeof SHARE_MOMENTS)[number];

const STREAK_MILESTONES = [7, 14, 30];
const BEST_WINDOW_DAYS = 60;
const BEST_MIN_DAYS = 7;
const TOP_MIN_PARTICIPANTS = 20;

export function nightMoment(night: SleepSummary, nights: readonly SleepSummary[]): ShareMoment | null {
  const day = dayStamp(night.endedAt);
  if (!day || !(night.score > 0)) return null;
  const best = bestNightPerDay(nights);
  const from = addCalendarDays(day, -BEST_WINDOW_DAYS);
  const earlier = [...best].filter(([other]) => other >= from && other < day);
  if (earlier.length >= BEST_MIN_DAYS && earlier.every(([, { score }]) => night.score > score)) return "best";
  return best.has(day) && STREAK_MILESTONES.includes(streakLength(new Set(best.keys()), day)) ? "streak" : null;
}

export function recipeMoment(recipe: Pick<Recipe, "mine" | "status" | "adopters"> | null): ShareMoment | null {
  if (!recipe?.mine || recipe.status !== "published") return null;
  return recipe.adopters > 0 ? "adopted" : "recipe";
}

export function inTopTenth(rank: number | null, participants: number): boolean {
  return rank !== null && rank >= 1 && participants >= TOP_MIN_PARTICIPANTS && rank <= Math.floor(participants / 10);
}
