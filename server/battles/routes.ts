import { LEADERS_SHOWN } from "@/lib/battle/rules";
import type { BattleDetail, BattleEntry, BattleLeader } from "@/lib/battle/types";

import { found } from "../body";
import type { Call, Route } from "../http";
import { balanceOf } from "../ledger";
import { sleeperOf } from "../social/sleepers";
import { type Account, type Hooks, nameOf, type World } from "../world";
import { battleOf, contestsOf, enter, settleDueBattles } from "./contests";
import { type Contest, entrantsOf, mostImproved, standingsOf, winsBox } from "./standings";

function contestIn({ params }: Call, world: World): Contest {
  const contest = contestsOf(world).find(({ id }) => id === params.id);
  return found(contest, "battle_not_found");
}

/** What runs or lies ahead, the nearest end first; then what is over, the latest first. */
function listed(world: World): Contest[] {
  const now = world.now().getTime();
  const isOver = ({ endsAt }: Contest) => Number(endsAt <= now);
  const distance = ({ endsAt }: Contest) => Math.abs(endsAt - now);
  return contestsOf(world)
    .filter(({ cancelled }) => !cancelled)
    .sort((a, b) => isOver(a) - isOver(b) || distance(a) - distance(b));
}

function detailOf(world: World, contest: Contest): BattleDetail {
  // Locked results may hold somebody who has left since.
  const entrants = new Map(entrantsOf(world, contest).map((account) => [account.id, account]));
  const standings = standingsOf(world, contest);
  const leaders = standings.slice(0, LEADERS_SHOWN).flatMap(({ id, rank, total }): BattleLeader[] => {
    const account = entrants.get(id);
    if (!account) return [];
    const { displayName: name, buddyId, companion } = sleeperOf(account);
    return [{ id, name, rank, total, buddyId, companion }];
  });
  const best = mostImproved(standings);
  const riser = best && entrants.get(best.id);
  const improved = riser ? { id: riser.id, name: nameOf(riser), gain: Math.round(best.gain ?? 0) } : null;
  return { battle: battleOf(world, contest), leaders, improved };
}

function entryOf(world: World, contest: Contest, account: Account): BattleEntry {
  const standings = standingsOf(world, contest);
  const own = standings.find(({ id }) => id === account.id);
  // Prizes are named only once their boxes are there to be opened.
  const final = contest.results !== null && own !== undefined;
  return {
    joined: contest.joinedAt.has(account.id),
    rank: own?.rank ?? null,
    total: own?.total ?? 0,
    nights: own?.nights ?? 0,
    balance: balanceOf(account),
    won: final && winsBox(contest, own),
    improved: final && mostImproved(standings) === own,
    improvement: Math.round(own?.gain ?? 0),
  };
}

export const battleHooks: Hooks = { timePassed: settleDueBattles };

export const battleRoutes: Route[] = [
  {
    method: "GET",
    path: "/battles",
    open: true,
    answer: (_call, world) => ({ battles: listed(world).map((contest) => battleOf(world, contest)) }),
  },
  { method: "GET", path: "/battles/:id", open: true, answer: (call, world) => detailOf(world, contestIn(call, world)) },
  {
    method: "GET",
    path: "/battles/:id/me",
    answer: (call, world, account) => entryOf(world, contestIn(call, world), account),
  },
  {
    method: "POST",
    path: "/battles/:id/join",
    answer(call, world, account) {
      enter(world, contestIn(call, world), account);
      return {};
    },
  },
];
