import { randomUUID } from "node:crypto";

import type { NightCounts } from "@/lib/dorm/types";
import {
  DORM_MAX_MEMBERS,
  DORM_TASKS,
  type DormCardCaption,
  type DormCheerKind,
  type DormName,
  type DormTask,
} from "@/lib/dorm/vocabulary";
import type { SleepSummary } from "@/lib/night/types";
import { addCalendarDays, type DayKey, dayStamp } from "@/lib/time/dayKeys";
import { HOUR, MINUTE } from "@/lib/time/durations";
import { zoneOffsetMinutes } from "@/lib/time/zoneOffset";

import { bestNightByDay } from "../accountNights";
import { Refusal } from "../http";
import { inviteCodeOf } from "../inviteCode";
import { perWorld } from "../perWorld";
import type { Account, World } from "../world";

/** One person's time in a dorm. It is kept after they leave, so that past weeks stay as they were. */
export type Stay = { account: Account; since: number; until: number; invitedBy: Account | null };

export type Season = { number: number; start: number; end: number; won: boolean };

type Post = { id: string; from: Account; at: number };

/** A dorm as the server holds it; what a member gets of it is in `view.ts`. */
export type Room = {
  id: string;
  nameId: DormName;
  taskId: DormTask;
  timeZone: string;
  foundedAt: number;
  code: string;
  head: Account;
  /** In the order of moving in. */
  stays: Stay[];
  /** Ids of those who were removed while the present code was in use. */
  barred: Set<string>;
  season: Season;
  /** Newest first. */
  cheers: (Post & { cheer: DormCheerKind; to: Account | null })[];
  cards: (Post & { caption: DormCardCaption; counts: NightCounts })[];
};

export const roomsOf = perWorld(() => new Set<Room>());

export const nowOf = (world: World) => world.now().getTime();

export function midnightOf(day: DayKey, timeZone: string): number {
  const utc = Date.parse(day);
  return utc - zoneOffsetMinutes(utc, timeZone) * MINUTE;
}

export function residents({ stays }: Room): Stay[] {
  return stays.filter(({ until }) => until === Infinity);
}

export function residentsAt({ stays }: Room, instant: number): Stay[] {
  return stays.filter(({ since, until }) => since <= instant && instant < until);
}

export function roomOf(world: World, account: Account): Room | undefined {
  return [...roomsOf(world)].find((room) => residents(room).some((stay) => stay.account === account));
}

type Counts = (night: SleepSummary) => boolean;

/** The best night of each day, of those that ended from `from` until just before `to`; newest first. */
export function nightsWithin(account: Account, from: number, to: number, counts?: Counts): Map<DayKey, SleepSummary> {
  return bestNightByDay(account, (night) => {
    const end = Date.parse(night.endedAt);
    return end >= from && end < to && (counts?.(night) ?? true);
  });
}

/** Nights from before moving in count for nothing in a dorm. */
export function nightsOfStay(stay: Stay, from: number, to: number, counts?: Counts): Map<DayKey, SleepSummary> {
  return nightsWithin(stay.account, Math.max(from, stay.since), to, counts);
}

/** A night belongs to the day it ends on, so a season begun after noon has its first day tomorrow. */
export function seasonFrom(
  now: number,
  number: number,
  { taskId, timeZone }: Pick<Room, "taskId" | "timeZone">,
): Season {
  const first = dayStamp(now + 12 * HOUR, timeZone);
  const end = midnightOf(addCalendarDays(first, DORM_TASKS[taskId].days), timeZone);
  return { number, start: midnightOf(first, timeZone), end, won: false };
}

const newCode = () => inviteCodeOf({ id: randomUUID() });

export function renewCode(room: Room): void {
  room.code = newCode();
  room.barred.clear();
}

function requireNoDorm(world: World, account: Account): void {
  if (roomOf(world, account)) throw new Refusal(409, "dorm_already_member");
}

type Founding = Pick<Room, "nameId" | "taskId" | "timeZone"> & Partial<Pick<Room, "id" | "code">>;

export function foundRoom(world: World, head: Account, founding: Founding): Room {
  requireNoDorm(world, head);
  const now = nowOf(world);
  const room: Room = {
    id: randomUUID(),
    code: newCode(),
    ...founding,
    foundedAt: now,
    head,
    stays: [],
    barred: new Set(),
    season: seasonFrom(now, 1, founding),
    cheers: [],
    cards: [],
  };
  roomsOf(world).add(room);
  moveIn(world, room, head, null);
  return room;
}

export function moveIn(world: World, room: Room, account: Account, invitedBy: Account | null): void {
  requireNoDorm(world, account);
  if (room.barred.has(account.id)) throw new Refusal(403, "dorm_removed");
  if (residents(room).length >= DORM_MAX_MEMBERS) throw new Refusal(409, "dorm_full");
  room.stays.push({ account, since: nowOf(world), until: Infinity, invitedBy });
}

/** Their cheers and cards go with them. The earliest roommate follows a head, and the last one out ends the dorm. */
export function moveOut(world: World, room: Room, account: Account): void {
  for (const stay of residents(room)) if (stay.account === account) stay.until = nowOf(world);
  room.cheers = room.cheers.filter(({ from, to }) => from !== account && to !== account);
  room.cards = room.cards.filter(({ from }) => from !== account);
  const [earliest] = residents(room);
  if (!earliest) roomsOf(world).delete(room);
  else if (room.head === account) room.head = earliest.account;
}
