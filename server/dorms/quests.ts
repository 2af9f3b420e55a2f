import { challengeProgress, DORM_QUEST_CHALLENGE_DAYS, DORM_QUEST_MEMBERS } from "@/lib/challenge/rewardRules";
import { DORM_MIN_MEMBERS } from "@/lib/dorm/vocabulary";
import { present } from "@/lib/numbers/averages";
import type { DormQuestSummary } from "@/lib/sup/types";
import type { DayKey } from "@/lib/time/dayKeys";

import { nightsOf } from "../accountNights";
import { challengesOf } from "../challenges";
import { atTime } from "../clock";
import { isBooked, ledgerOf, pay } from "../ledger";
import { perWorld } from "../perWorld";
import type { Account, World } from "../world";
import { nowOf, residents, type Room, roomOf, roomsOf, type Stay } from "./rooms";
import { fullNights, paySeason, seasonOf } from "./season";
import { finalAt, mondayOf, weekResidents, weeksOn, weekTotal } from "./weeks";

/** Paid once in a lifetime, or moving from dorm to dorm would pay. */
const ONCE = "once";

const championship = perWorld((): { nextWeek: DayKey | null } => ({ nextWeek: null }));

/** A full night after moving in makes a member active. */
function activeStays(world: World, room: Room): Stay[] {
  return residents(room).filter((stay) => fullNights(room, stay, stay.since, nowOf(world) + 1).length > 0);
}

/** When the latest challenge ran that a member finished while living here. */
function finishedChallenge(world: World, { account, since }: Stay): { start: number; end: number } | null {
  const runs = challengesOf(world, account).attempts.map(({ startedAt, timeZone, closedAt }) => {
    const run = challengeProgress(
      nightsOf(account),
      startedAt,
      DORM_QUEST_CHALLENGE_DAYS,
      timeZone,
      closedAt,
      nowOf(world),
    );
    const end = Date.parse(run.nights.at(-1)?.endedAt ?? "");
    return run.completed && end >= since ? { start: Date.parse(startedAt), end } : null;
  });
  return runs.filter(present).at(-1) ?? null;
}

function finishedTogether(world: World, stays: readonly Stay[]): boolean {
  const runs = stays.map((stay) => finishedChallenge(world, stay)).filter(present);
  const overlap = Math.max(...runs.map(({ start }) => start)) < Math.min(...runs.map(({ end }) => end));
  return runs.length === stays.length && runs.length >= DORM_MIN_MEMBERS && overlap;
}

/** Pays whatever the dorm's nights have earned and wasn't paid yet. */
export function payRoom(world: World, room: Room): void {
  paySeason(world, room);
  const active = activeStays(world, room);
  const challengeDone = finishedTogether(world, residents(room));
  for (const { account, invitedBy } of active) {
    if (invitedBy) pay(world, invitedBy, "dorm_invite", account.id);
    if (active.length >= DORM_QUEST_MEMBERS) pay(world, account, "dorm_members", ONCE);
  }
  if (challengeDone) for (const { account } of residents(room)) pay(world, account, "dorm_challenge", ONCE);
}

function payChampions(world: World, monday: DayKey): void {
  const entrants = [...roomsOf(world)]
    .map((room) => ({ stays: weekResidents(world, room, monday), total: weekTotal(world, room, monday) }))
    .filter(({ stays, total }) => stays.length >= DORM_MIN_MEMBERS && total > 0);
  const top = Math.max(...entrants.map(({ total }) => total));
  const champions = entrants.filter(({ total }) => total === top).flatMap(({ stays }) => stays);
  for (const { account } of champions) pay(world, account, "dorm_champion", monday);
}

/** Crowns the champions of every week that has become final, at the time when it did. */
export function settleWeeks(world: World): void {
  const due = championship(world);
  const [oldest] = roomsOf(world);
  if (!oldest) return;
  due.nextWeek ??= mondayOf(oldest.foundedAt);
  while (finalAt(due.nextWeek) <= nowOf(world)) {
    const monday: DayKey = due.nextWeek;
    atTime(world, finalAt(monday), () => payChampions(world, monday));
    due.nextWeek = weeksOn(monday, 1);
  }
}

export function dormQuestsOf(world: World, account: Account): DormQuestSummary {
  const room = roomOf(world, account);
  if (room) payRoom(world, room);
  const stays = room ? residents(room) : [];
  const monday = mondayOf(nowOf(world));
  const season = room && seasonOf(world, room, account);
  const unpaid = (stay: Stay) => stay.invitedBy === account && !isBooked(account, "dorm_invite", stay.account.id);
  return {
    dorm: room ? { id: room.id } : null,
    members: {
      goal: DORM_QUEST_MEMBERS,
      valid: room ? activeStays(world, room).length : 0,
      paid: isBooked(account, "dorm_members", ONCE),
    },
    invite: {
      waiting: stays.filter(unpaid).length,
      paid: ledgerOf(account).filter(({ source }) => source === "dorm_invite").length,
    },
    challenge: {
      finished: stays.filter((stay) => finishedChallenge(world, stay)).length,
      active: stays.length,
      days: DORM_QUEST_CHALLENGE_DAYS,
      paid: Number(isBooked(account, "dorm_challenge", ONCE)),
    },
    season: season ? { done: season.done, needed: season.needed, rewarded: season.rewarded } : null,
    champion: {
      total: room ? weekTotal(world, room, monday) : 0,
      weekStart: monday,
      wonLastWeek: isBooked(account, "dorm_champion", weeksOn(monday, -1)),
    },
  };
}
