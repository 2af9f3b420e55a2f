import type { TranslationKey } from "@/i18n/translate";
import { clamp } from "@/lib/numbers/clamp";

import type { LikeState, SocialPeriod, SocialSort, Standing } from "./types";

export const PERIOD_LABELS: Record<SocialPeriod, TranslationKey> = {
  week: "socialWeekly",
  month: "socialMonthly",
  following: "socialFollowing",
};

export const SORT_TEXTS: Record<SocialSort, Record<"label" | "column" | "rules", TranslationKey>> = {
  total: { label: "socialSortTotal", column: "socialTotal", rules: "socialRules" },
  average: { label: "socialSortAverage", column: "socialAverage", rules: "socialRules" },
  improved: { label: "socialSortImproved", column: "socialImproved", rules: "socialImprovedRules" },
  sup: { label: "supPoints", column: "socialSupColumn", rules: "rankingsUseTheSameSupPointsAsThe" },
};

export function rankedNumber(sort: SocialSort, { total, average, improvement = 0 }: Omit<Standing, "rank">): number {
  return { total, average, improved: improvement, sup: total }[sort];
}

export function boardValue(sort: SocialSort, standing: Standing, formatNumber: (value: number) => string): string {
  const value = rankedNumber(sort, standing);
  const thousands = value / 1000;
  const compact = Math.abs(thousands) < 100 ? Number(thousands.toFixed(1)) : Math.round(thousands);
  const text = Math.abs(value) < 10_000 ? formatNumber(value) : `${compact}k`;
  return sort === "improved" && value > 0 ? `+${text}` : text;
}

export function toggledLike({ liked, likes }: LikeState): LikeState {
  return { liked: !liked, likes: Math.max(0, likes + (liked ? -1 : 1)) };
}

/** From 3 points for a score of 40 to 14 for 100. */
export function sparkHeight(score: number): number {
  return 3 + Math.round(((clamp(score, 40, 100) - 40) / 60) * 11);
}

type BoardFacts = { signedIn: boolean; configured: boolean; loading: boolean; period: SocialPeriod; sort: SocialSort };

export function emptyBoardText({ signedIn, configured, loading, period, sort }: BoardFacts): TranslationKey {
  if (!signedIn) return configured ? "createAnAccountFromMeAccountToJoin" : "yourNightsAreInHistoryOtherTestersCannot";
  if (loading) return "loadingLeaderboard";
  if (sort === "improved") return "socialImprovedRules";
  return period === "following" ? "socialFollowingEmpty" : "noSyncedNightsYetTrackANightWhile";
}
