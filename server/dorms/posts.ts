import { randomUUID } from "node:crypto";

import { eventTotals } from "@/lib/analysis/activity";
import { cardShareable } from "@/lib/dorm/rules";
import type { DormCardCaption, DormCheerKind } from "@/lib/dorm/vocabulary";
import { dayStamp } from "@/lib/time/dayKeys";

import { noteHelp } from "../bond";
import { Refusal } from "../http";
import { perAccount } from "../perAccount";
import type { Account, World } from "../world";
import { nowOf, type Room } from "./rooms";

export const PER_DAY = { cheer: 3, card: 1 } as const;
type PostKind = keyof typeof PER_DAY;

/** Kept with the sender: neither taking a card back nor changing dorms gives another. */
const sentBy = perAccount((): { kind: PostKind; at: number }[] => []);

export function leftToday(world: World, account: Account, kind: PostKind): number {
  const today = dayStamp(nowOf(world), account.timeZone);
  const sent = sentBy(account).filter((post) => post.kind === kind && dayStamp(post.at, account.timeZone) === today);
  return Math.max(0, PER_DAY[kind] - sent.length);
}

function newPost(world: World, from: Account, kind: PostKind) {
  if (leftToday(world, from, kind) === 0) throw new Refusal(409, `dorm_${kind}_limit`);
  const at = nowOf(world);
  sentBy(from).push({ kind, at });
  return { id: randomUUID(), from, at };
}

export function sendCheer(world: World, room: Room, from: Account, cheer: DormCheerKind, to: Account | null): void {
  room.cheers.unshift({ ...newPost(world, from, "cheer"), cheer, to });
  noteHelp(world, from);
}

export function shareCard(world: World, room: Room, from: Account, sessionId: string, caption: DormCardCaption): void {
  const night = from.nights.get(sessionId);
  if (!night || !cardShareable(night.endedAt, nowOf(world))) throw new Refusal(404, "dorm_night_not_found");
  const { snore, talk, cough } = eventTotals(night).counts;
  room.cards.unshift({ ...newPost(world, from, "card"), caption, counts: { snore, talk, cough } });
}
