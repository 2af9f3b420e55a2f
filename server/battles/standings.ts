import type { Battle } from "@/lib/battle/types";
import { greatestBy, mean, sum } from "@/lib/numbers/averages";
import { DAY } from "@/lib/time/durations";

import { bestNightByDay } from "../accountNights";
import { type Account, activeAccounts, type World } from "../world";

const DAYS_BEFORE = 30;
const LEAST_NIGHTS = 3;
const LEAST_GAIN = 5;

export type Standing = { id: string; rank: number; total: number; nights: number; gain: number | null };

/** A battle as the server keeps it; its instants are milliseconds. */
export type Contest = Pick<Battle, "id" | "rewardSpots" | "entryCost" | "content"> & {
  startsAt: number;
  endsAt: number;
  /** By account id. */
  joinedAt: Map<string, number>;
  /** Locked when the battle is settled. */
  results: Standing[] | null;
  cancelled: boolean;
};

export function entrantsOf(world: World, { joinedAt }: Contest): Account[] {
  return activeAccounts(world).filter(({ id }) => joinedAt.has(id));
}

/** Each day's best score among the nights that began in the span. */
function scoresBetween(account: Account, from: number, until: number): number[] {
  const nights = bestNightByDay(account, ({ startedAt }) => {
    const start = Date.parse(startedAt);
    return start >= from && start < until;
  });
  return [...nights.values()].map(({ score }) => score);
}

function gainOf(account: Account, { startsAt }: Contest, scores: number[]): number | null {
  if (scores.length < LEAST_NIGHTS) return null;
  const before = scoresBetween(account, startsAt - DAYS_BEFORE * DAY, startsAt);
  return before.length < LEAST_NIGHTS ? null : (mean(scores) ?? 0) - (mean(before) ?? 0);
}

/** Everybody with a scored night, the best first. */
export function standingsOf(world: World, contest: Contest): Standing[] {
  if (contest.results) return contest.results;
  return entrantsOf(world, contest)
    .map((account) => {
      const joinedAt = contest.joinedAt.get(account.id) ?? contest.endsAt;
      const scores = scoresBetween(account, Math.max(joinedAt, contest.startsAt), contest.endsAt);
      return {
        id: account.id,
        joinedAt,
        total: sum(scores),
        nights: scores.length,
        gain: gainOf(account, contest, scores),
      };
    })
    .filter(({ nights }) => nights > 0)
    .sort((a, b) => b.total - a.total || b.nights - a.nights || a.joinedAt - b.joinedAt)
    .map(({ id, total, nights, gain }, place) => ({ id, rank: place + 1, total, nights, gain }));
}

export function winsBox({ rewardSpots }: Contest, { rank, total }: Standing): boolean {
  return rank <= rewardSpots && total > 0;
}

export function mostImproved(standings: readonly Standing[]): Standing | null {
  const best = greatestBy(standings, ({ gain }) => gain ?? -Infinity);
  return (best?.gain ?? 0) >= LEAST_GAIN ? best : null;
}
