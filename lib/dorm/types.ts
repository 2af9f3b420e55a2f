import type { IpId } from "@/lib/companion/collectibles";
import type { BuddyId } from "@/lib/night/types";
import type { DayKey } from "@/lib/time/dayKeys";

/** Somebody on a list; `you` marks the user's own row. */
export type Roommate = { id: string; name: string; you: boolean };

export type DormMember = Roommate & {
  owner: boolean;
  inBed: boolean;
  /** Season nights done, and whether today's is among them. */
  nights: number;
  today: boolean;
  companion: IpId | null;
  buddyId: BuddyId | null;
};

export type DormSeason = {
  number: number;
  /** Nights for each member; `done` and `needed` are the whole dorm's. */
  goal: number;
  done: number;
  needed: number;
  complete: boolean;
  ended: boolean;
  daysLeft: number;
  reward: number;
  rewarded: boolean;
  startsAt: string;
  /** Exclusive. */
  endsAt: string;
};

/** Without `to` it is for everyone. */
export type DormCheer = {
  id: string;
  cheer: string;
  fromName: string;
  to: string | null;
  toName: string | null;
  at: string;
};

export type NightCounts = { snore: number; talk: number; cough: number };

export type DormNightCard = NightCounts & {
  id: string;
  from: string;
  fromName: string;
  caption: string;
  at: string;
  you: boolean;
};

/** Names, tasks, cheers and captions are plain texts: a newer server may know more of them. */
export type Dorm = {
  id: string;
  nameId: string;
  capacity: number;
  minMembers: number;
  taskId: string;
  inviteCode: string;
  members: DormMember[];
  cheers: DormCheer[];
  cards: DormNightCard[];
  season: DormSeason;
  you: {
    owner: boolean;
    /** The user's personal invite code, which join links carry. */
    inviteRef: string | null;
    cheersLeft: number;
    cheersPerDay: number;
    cardsLeft: number;
  };
};

/** What a code tells of its dorm before moving in. */
export type DormInvite = {
  nameId: string;
  taskId: string;
  members: number;
  capacity: number;
  member: boolean;
  full: boolean;
};

/** In the order of the tonight board. */
export const TONIGHT_STATES = ["tracking", "ready", "not_yet", "done"] as const;
export type TonightState = (typeof TONIGHT_STATES)[number];

export type TonightRow = Roommate & { state: TonightState; since: string | null };

export type MorningRow = Roommate & { score: number | null; sleepMs: number | null; regularity: number | null };

export type WeekRow = MorningRow & {
  qualified: boolean;
  rank: number | null;
  composite: number | null;
  /** The marks for the hours slept, which the "Hours" ranking sorts by. */
  duration: number | null;
  nights: number;
  best: boolean;
  /** The rise over the member's own week before. */
  gain: number | null;
};

export type DormWeek = {
  start: DayKey;
  /** The next Monday. */
  end: DayKey;
  rows: WeekRow[];
  best: string[];
  improved: string[];
  /** The dorm is large enough for a Best Sleeper. */
  eligible: boolean;
  final: boolean;
  closed: boolean;
  daysLeft: number;
};

export type PastWeek = { start: DayKey; best: { name: string }[] };

export type DormSleep = {
  tonight: { members: TonightRow[] };
  morning: { day: DayKey; members: MorningRow[] };
  week: DormWeek;
  lastWeek: DormWeek | null;
  history: PastWeek[];
  rules: { minNights: number };
};

export type DormMethod = {
  memberId: string;
  name: string;
  recipeId: string;
  source: "trial" | "adoption" | "using";
  delta: number | null;
};
