/*
 * Founds two dorm rooms a month back, moves their people in, and brings both to their fifth
 * season. Mina's room then gets an evening in progress: cheers, three roommates in bed, one
 * getting ready, and cards shared after last night. Roommates are taken from the crowd by place,
 * so the order of the crowd decides who does what.
 */
import type { DormName } from "@/lib/dorm/vocabulary";
import { DAY, HOUR, MINUTE, WEEK } from "@/lib/time/durations";

import { nightsOf } from "../accountNights";
import { atTime } from "../clock";
import { getReady, goToBed } from "../dorms/evenings";
import { sendCheer, shareCard } from "../dorms/posts";
import { payRoom } from "../dorms/quests";
import { foundRoom, moveIn, nowOf, type Room, seasonFrom } from "../dorms/rooms";
import { type Account, stableId, type World } from "../world";
import type { People } from "./people";

export const MINAS_DORM = { id: stableId("dorm:MNGHT234"), code: "MNGHT234" };
/** A dorm with two free beds and nobody one knows. */
const NEIGHBOURS_CODE = "SHEEP789";

const SEASON = 5;

/** Founded a month ago, and now on the fourth day of its fifth season. */
function seedRoom(world: World, nameId: DormName, code: string, head: Account, roommates: Account[]): Room {
  const now = nowOf(world);
  // Four whole weeks and three days, 31 days in all, put the present on day four of week five.
  const founded = now - (SEASON - 1) * WEEK - 3 * DAY;
  // The id is built just as in MINAS_DORM, which is how that constant points at the room founded
  // here.
  const founding = {
    id: stableId(`dorm:${code}`),
    code,
    nameId,
    taskId: "five_of_seven_7h",
    timeZone: head.timeZone,
  } as const;
  const room = atTime(world, founded, () => foundRoom(world, head, founding));
  // They arrive five hours apart, the first after 5 hours and a fifth after 25. Only the first is
  // tied to the head.
  roommates.forEach((account, place) =>
    atTime(world, founded + (place + 1) * 5 * HOUR, () => moveIn(world, room, account, place === 0 ? head : null)),
  );
  room.season = seasonFrom(now - 3 * DAY - 12 * HOUR, SEASON, room);
  atTime(world, now - 2 * WEEK, () => payRoom(world, room));
  return room;
}

export function seedDorms(world: World, { mina, crowd }: People): void {
  const roommates = crowd.slice(0, 5);
  const room = seedRoom(world, "moonlight", MINAS_DORM.code, mina, roommates);
  // Places 5, 10 and so on up to 35: seven people, the first of them head. Place 0 is skipped
  // because that account already lives with Mina. These places have up to 62 nights on record,
  // which can reach back past the founding.
  const [head, ...neighbours] = crowd.filter((_, place) => place % 5 === 0).slice(1, 8);
  if (head) seedRoom(world, "sheep_counters", NEIGHBOURS_CODE, head, neighbours);

  const now = nowOf(world);
  const ago = (minutes: number, act: () => void) => atTime(world, now - minutes * MINUTE, act);
  const [amara, haneul, hina, mateo, zihan] = roommates;
  if (!amara || !haneul || !hina || !mateo || !zihan) return;
  ago(190, () => sendCheer(world, room, mateo, "together", null));
  ago(125, () => sendCheer(world, room, amara, "proud", mina));
  ago(80, () => sendCheer(world, room, haneul, "going_first", null));
  // To bed 75, 50 and 25 minutes ago, in this order.
  [haneul, hina, zihan].forEach((account, place) => goToBed(world, account, now - (75 - 25 * place) * MINUTE));
  ago(15, () => getReady(world, amara, true));

  for (const account of [amara, mateo]) {
    const [night] = nightsOf(account);
    if (!night || now - Date.parse(night.endedAt) > DAY) continue;
    const caption = night.eventCounts.snore > 0 ? "snore_concert" : "quiet_night";
    // A night that ended less than 20 minutes ago would put the card in the future, hence the cap
    // at the present.
    atTime(world, Math.min(now, Date.parse(night.endedAt) + 20 * MINUTE), () =>
      shareCard(world, room, account, night.sessionId, caption),
    );
  }
}
