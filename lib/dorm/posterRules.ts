import { wholeCount } from "@/lib/numbers/wholeCount";

import type { Dorm, DormMember, DormSeason } from "./types";

const POSTER_BED_COLS = 3;
export const POSTER_BED_GAP = 10;
/** A long image's card: its margins, padding and borders on both sides. */
const POSTER_CARD_INSET = 58;

/** The story that a poster tells. */
export type PosterState = "invite" | "season" | "result";

const LINES = { invite: "dpxLineInvite", season: "dpxLineSeason", result: "dpxLineResult" } as const;

export function freeBeds({ capacity, members }: Dorm): number {
  return Math.max(0, capacity - members.length);
}

export function dormPosterState(dorm: Dorm): PosterState {
  const { season, members, minMembers } = dorm;
  if (season.complete) return "result";
  const gathering = members.length < minMembers || season.done === 0;
  return freeBeds(dorm) > 0 && !season.ended && gathering ? "invite" : "season";
}

export const dormPosterLine = (dorm: Dorm) => LINES[dormPosterState(dorm)];

export function dormPosterCaption(dorm: Dorm) {
  const { season, inviteCode } = dorm;
  const captions = {
    invite: { key: "dmxShareMessage", value1: inviteCode },
    season: { key: "dpxCaptionSeason", value1: `${season.done}/${season.needed}` },
    result: { key: "dpxCaptionResult", value1: String(season.reward) },
  } as const;
  return { ...captions[dormPosterState(dorm)], code: freeBeds(dorm) > 0 ? inviteCode : null };
}

/** Whether the member can still reach the goal. */
function memberOnTrack({ nights, today }: DormMember, { goal, ended, daysLeft }: DormSeason): boolean {
  const possible = ended ? 0 : Math.max(0, daysLeft - Number(today));
  return nights + possible >= goal;
}

export function onTrackCount(members: readonly DormMember[], season: DormSeason) {
  return { onTrack: members.filter((member) => memberOnTrack(member, season)).length, total: members.length };
}

export function seasonDays(startsAt: string, endsAt: string): { first: Date; last: Date } | null {
  const [start, end] = [Date.parse(startsAt), Date.parse(endsAt)];
  return end > start ? { first: new Date(start), last: new Date(end - 1) } : null;
}

export function posterCode(code: string): string {
  return code
    .replace(/\s/g, "")
    .toUpperCase()
    .replace(/^(.{4})(.{4})$/, "$1 $2");
}

export function posterBedCell(width: number): number {
  return wholeCount((wholeCount(width) - POSTER_CARD_INSET - (POSTER_BED_COLS - 1) * POSTER_BED_GAP) / POSTER_BED_COLS);
}
