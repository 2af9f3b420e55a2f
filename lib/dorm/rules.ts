import { clamp } from "@/lib/numbers/clamp";
import { wholeCount } from "@/lib/numbers/wholeCount";
import { DAY, HOUR, MINUTE } from "@/lib/time/durations";

import type { Dorm, DormMember, DormSeason } from "./types";
import { DORM_MAX_MEMBERS } from "./vocabulary";

/** How long after its start a recording keeps somebody in bed. */
export const DORM_PRESENCE_MS = 12 * HOUR;
const DORM_CARD_MAX_AGE_MS = 36 * HOUR;
/** Clocks differ a little. */
const CLOCK_SLACK_MS = MINUTE;

export type MemberChoice = { id: string; name: string };

export function teamRatio(done: number, needed: number): number {
  return Number.isFinite(done) && Number.isFinite(needed) && needed > 0 ? clamp(done / needed, 0, 1) : 0;
}

export function nightPips(nights: number, goal: number): boolean[] {
  return Array.from({ length: wholeCount(goal) }, (_, place) => place < wholeCount(nights));
}

/** Over, and nobody was paid for it. */
export const seasonMissed = ({ ended, complete }: Pick<DormSeason, "ended" | "complete">) => ended && !complete;

/** The beds in order; a free one is null. */
export function roomSeats<Member>(members: readonly Member[], seats = DORM_MAX_MEMBERS): (Member | null)[] {
  return Array.from({ length: seats }, (_, place) => members[place] ?? null);
}

export function cheerQuota(cheersLeft: number, perDay: number) {
  const total = wholeCount(perDay);
  const left = Math.min(wholeCount(cheersLeft), total);
  return { left, used: total - left, total, exhausted: left === 0 };
}

function isWithin(instant: string, ms: number, now: number): boolean {
  const age = now - Date.parse(instant);
  return age >= -CLOCK_SLACK_MS && age <= ms;
}

export function selfInBed(startedAt: string | null | undefined, now: number): boolean {
  return isWithin(startedAt ?? "", DORM_PRESENCE_MS, now);
}

/** The user's own phone knows of their night before the server does. */
export function isInBed(member: DormMember, userInBed: boolean): boolean {
  return member.inBed || (member.you && userInBed);
}

export function cardShareable(endedAt: string, now: number): boolean {
  return isWithin(endedAt, DORM_CARD_MAX_AGE_MS, now);
}

/** What the morning after a night offers: to share its card, to say that one was shared, or nothing. */
export function cardOffer({ cards, you }: Dorm, endedAt: string, now: number): "open" | "shared" | null {
  if (!cardShareable(endedAt, now)) return null;
  if (cards.some((card) => card.you && Date.parse(card.at) >= now - DAY)) return "shared";
  return you.cardsLeft === 0 ? null : "open";
}

export function transferChoices({ members }: Dorm): MemberChoice[] {
  return members.filter(({ you }) => !you).map(({ id, name }) => ({ id, name }));
}

export function ownerControls(dorm: Dorm) {
  const { owner } = dorm.you;
  return { canRegenerate: owner, canRemove: owner, canTransfer: owner && transferChoices(dorm).length > 0 };
}

/** Nobody for a row whose sleeper has moved out. */
export function memberOf({ members }: Dorm, id: string): DormMember | undefined {
  return members.find((member) => member.id === id);
}
