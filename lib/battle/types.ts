import type { Locale } from "@/i18n/locale";
import type { IpId } from "@/lib/companion/collectibles";
import type { BuddyId } from "@/lib/night/types";

/** "closing" still runs, but takes no more entries. */
export const BATTLE_PHASES = ["upcoming", "open", "closing", "ended"] as const;

export type BattleCopy = { title: string; description: string };

export type Battle = {
  id: string;
  /** "published" while it is live, "settled" once its results are final, or "cancelled". */
  status: string;
  phase: (typeof BATTLE_PHASES)[number];
  startsAt: string;
  endsAt: string;
  joinClosesAt: string | null;
  settlesAt: string | null;
  entrants: number;
  /** How many of the top places win a box. */
  rewardSpots: number;
  entryCost: number;
  content: Partial<Record<Locale, BattleCopy>>;
};

/** Where the signed-in user stands in a battle. */
export type BattleEntry = {
  joined: boolean;
  /** Null until the first scored night. */
  rank: number | null;
  total: number;
  nights: number;
  balance: number;
  won: boolean;
  improved: boolean;
  improvement: number;
};

export type BattleLeader = {
  id: string;
  name: string;
  rank: number;
  total: number;
  buddyId: BuddyId | null;
  companion: IpId | null;
};

/** `gain` is the rise of the average score over the sleeper's own 30 days before the battle. */
export type BattleImproved = { id: string; name: string; gain: number };

export type BattleDetail = { battle: Battle; leaders: BattleLeader[]; improved: BattleImproved | null };
