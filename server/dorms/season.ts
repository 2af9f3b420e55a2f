import { SUP_REWARDS } from "@/lib/challenge/rewardRules";
import type { DormSeason } from "@/lib/dorm/types";
import { DORM_MIN_MEMBERS, DORM_TASKS } from "@/lib/dorm/vocabulary";
import { sleepTimeMs } from "@/lib/night/sleepTime";
import { sum } from "@/lib/numbers/averages";
import { clamp } from "@/lib/numbers/clamp";
import { type DayKey, daysBetween, dayStamp } from "@/lib/time/dayKeys";
import { HOUR } from "@/lib/time/durations";

import { Refusal } from "../http";
import { isBooked, pay } from "../ledger";
import type { Account, World } from "../world";
import { nightsOfStay, nowOf, residentsAt, type Room, seasonFrom, type Stay } from "./rooms";

const occasionOf = ({ id, season }: Room) => `${id}:${season.number}`;

/** The days on which a member woke from a night that was long enough for the task. */
export function fullNights(room: Room, stay: Stay, from: number, to: number): DayKey[] {
  const enough = DORM_TASKS[room.taskId].hours * HOUR;
  // A short night with a better score mustn't hide the long one of the same day.
  return [...nightsOfStay(stay, from, to, (night) => sleepTimeMs(night) >= enough).keys()];
}

export function seasonNights(world: World, room: Room, stay: Stay): DayKey[] {
  return fullNights(room, stay, room.season.start, Math.min(room.season.end, nowOf(world) + 1));
}

/** Nobody can make up for a roommate, and moving in or out after the end changes nothing. */
function teamOf(world: World, room: Room) {
  const goal = DORM_TASKS[room.taskId].nights;
  const stays = residentsAt(room, Math.min(nowOf(world), room.season.end));
  const done = sum(stays.map((stay) => Math.min(goal, seasonNights(world, room, stay).length)));
  return { stays, goal, done, needed: goal * stays.length };
}

export function paySeason(world: World, room: Room): void {
  if (room.season.won) return;
  const { stays, done, needed } = teamOf(world, room);
  if (done < needed || stays.length < DORM_MIN_MEMBERS) return;
  room.season.won = true;
  for (const { account } of stays) pay(world, account, "dorm_complete", occasionOf(room));
}

export function seasonOf(world: World, room: Room, viewer: Account): DormSeason {
  const { season, timeZone, taskId } = room;
  const { goal, done, needed } = teamOf(world, room);
  const now = nowOf(world);
  return {
    number: season.number,
    goal,
    done,
    needed,
    complete: season.won,
    ended: now >= season.end,
    daysLeft: clamp(
      daysBetween(dayStamp(now, timeZone), dayStamp(season.end + HOUR, timeZone)),
      0,
      DORM_TASKS[taskId].days,
    ),
    reward: SUP_REWARDS.dorm_complete,
    rewarded: isBooked(viewer, "dorm_complete", occasionOf(room)),
    startsAt: new Date(season.start).toISOString(),
    endsAt: new Date(season.end).toISOString(),
  };
}

export function startSeason(world: World, room: Room): void {
  if (nowOf(world) < room.season.end) throw new Refusal(409, "dorm_season_running");
  room.season = seasonFrom(nowOf(world), room.season.number + 1, room);
}
