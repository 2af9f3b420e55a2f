import type { Battle } from "@/lib/battle/types";
import { DAY, HOUR } from "@/lib/time/durations";

import { grantBox } from "../boxes";
import { Refusal } from "../http";
import { book, spend } from "../ledger";
import { perWorld } from "../perWorld";
import type { Account, World } from "../world";
import { type Contest, entrantsOf, mostImproved, standingsOf, winsBox } from "./standings";

const joinClosesAt = ({ endsAt }: Contest) => endsAt - DAY;
const settlesAt = ({ endsAt }: Contest) => endsAt + 12 * HOUR;

export const contestsOf = perWorld((): Contest[] => []);

export function announceBattle(world: World, details: Omit<Contest, "joinedAt" | "results" | "cancelled">): Contest {
  const contest: Contest = { ...details, joinedAt: new Map(), results: null, cancelled: false };
  contestsOf(world).push(contest);
  return contest;
}

function phaseOf(contest: Contest, now: number): Battle["phase"] {
  if (contest.cancelled) return "ended";
  if (now < contest.startsAt) return "upcoming";
  if (now < joinClosesAt(contest)) return "open";
  return now < contest.endsAt ? "closing" : "ended";
}

function statusOf({ cancelled, results }: Contest): string {
  if (cancelled) return "cancelled";
  return results ? "settled" : "published";
}

export const isUndecided = (contest: Contest) => statusOf(contest) === "published";

export function battleOf(world: World, contest: Contest): Battle {
  const { id, rewardSpots, entryCost, content } = contest;
  const instant = (time: number) => new Date(time).toISOString();
  return {
    id,
    status: statusOf(contest),
    phase: phaseOf(contest, world.now().getTime()),
    startsAt: instant(contest.startsAt),
    endsAt: instant(contest.endsAt),
    joinClosesAt: instant(joinClosesAt(contest)),
    settlesAt: contest.cancelled ? null : instant(settlesAt(contest)),
    entrants: entrantsOf(world, contest).length,
    rewardSpots,
    entryCost,
    content,
  };
}

/** A second time changes nothing and is no failure, for the first reply may have been lost. */
export function enter(world: World, contest: Contest, account: Account): void {
  if (contest.joinedAt.has(account.id)) return;
  const now = world.now().getTime();
  if (contest.cancelled || now >= joinClosesAt(contest)) throw new Refusal(409, "battle_closed");
  if (contest.entryCost > 0) {
    const refusal = new Refusal(402, "insufficient_sup");
    spend(world, account, { source: "battle_entry", price: contest.entryCost, occasion: contest.id, refusal });
  }
  contest.joinedAt.set(account.id, now);
}

/** Everybody gets the fee back and nobody a box. Locked results stand. */
export function cancelBattle(world: World, contest: Contest): void {
  if (!isUndecided(contest)) return;
  for (const id of contest.joinedAt.keys()) {
    // Whoever is about to delete their account may still stay.
    const account = world.accounts.get(id);
    if (account && contest.entryCost > 0) book(world, account, "battle_refund", contest.id, contest.entryCost);
  }
  contest.joinedAt.clear();
  contest.cancelled = true;
}

function settle(world: World, contest: Contest): void {
  contest.results = standingsOf(world, contest);
  const improved = mostImproved(contest.results);
  for (const standing of contest.results) {
    const account = world.accounts.get(standing.id);
    if (account && winsBox(contest, standing)) grantBox(account, "battle", contest.id);
    if (account && standing === improved) grantBox(account, "battle", `${contest.id}:improved`);
  }
}

export function settleDueBattles(world: World): void {
  for (const contest of contestsOf(world)) {
    if (isUndecided(contest) && world.now().getTime() >= settlesAt(contest)) settle(world, contest);
  }
}
