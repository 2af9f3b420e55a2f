import type { Dorm, DormInvite, DormMember } from "@/lib/dorm/types";
import { DORM_MAX_MEMBERS, DORM_MIN_MEMBERS } from "@/lib/dorm/vocabulary";
import { dayStamp } from "@/lib/time/dayKeys";
import { DAY } from "@/lib/time/durations";

import { inviteCodeOf } from "../inviteCode";
import { sleeperOf } from "../social/sleepers";
import { type Account, nameOf, type World } from "../world";
import { tonightOf } from "./evenings";
import { leftToday, PER_DAY } from "./posts";
import { nowOf, residents, type Room, type Stay } from "./rooms";
import { seasonNights, seasonOf } from "./season";

/** Posts show with a time of day and no date, so they aren't listed for long. */
const LISTED_MS = DAY;

function memberOf(world: World, room: Room, stay: Stay, viewer: Account): DormMember {
  const { account } = stay;
  const { id, displayName: name, buddyId, companion } = sleeperOf(account);
  const nights = seasonNights(world, room, stay);
  return {
    id,
    name,
    buddyId,
    companion,
    you: account === viewer,
    owner: account === room.head,
    inBed: tonightOf(world, account).state === "tracking",
    nights: nights.length,
    today: nights.includes(dayStamp(nowOf(world), account.timeZone)),
  };
}

/** The dorm as one of its members gets it. */
export function dormOf(world: World, room: Room, viewer: Account): Dorm {
  const listed = ({ at }: { at: number }) => at >= nowOf(world) - LISTED_MS;
  const signed = (from: Account, at: number) => ({ fromName: nameOf(from), at: new Date(at).toISOString() });
  return {
    id: room.id,
    nameId: room.nameId,
    capacity: DORM_MAX_MEMBERS,
    minMembers: DORM_MIN_MEMBERS,
    taskId: room.taskId,
    inviteCode: room.code,
    members: residents(room).map((stay) => memberOf(world, room, stay, viewer)),
    cheers: room.cheers.filter(listed).map(({ id, cheer, from, to, at }) => ({
      id,
      cheer,
      to: to?.id ?? null,
      toName: to && nameOf(to),
      ...signed(from, at),
    })),
    cards: room.cards.filter(listed).map(({ id, caption, counts, from, at }) => ({
      id,
      caption,
      ...counts,
      from: from.id,
      you: from === viewer,
      ...signed(from, at),
    })),
    season: seasonOf(world, room, viewer),
    you: {
      owner: room.head === viewer,
      inviteRef: inviteCodeOf(viewer),
      cheersLeft: leftToday(world, viewer, "cheer"),
      cheersPerDay: PER_DAY.cheer,
      cardsLeft: leftToday(world, viewer, "card"),
    },
  };
}

/** A code tells nothing of who lives there. */
export function inviteOf(room: Room, viewer: Account): DormInvite {
  const stays = residents(room);
  return {
    nameId: room.nameId,
    taskId: room.taskId,
    members: stays.length,
    capacity: DORM_MAX_MEMBERS,
    member: stays.some(({ account }) => account === viewer),
    full: stays.length >= DORM_MAX_MEMBERS,
  };
}
