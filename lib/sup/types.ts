import type { DayKey } from "@/lib/time/dayKeys";

/** One booking; earned amounts are positive, spent ones negative. */
export type SupLedgerEntry = { id: string; source: string; amount: number; createdAt: string };

export type DormQuestSummary = {
  dorm: { id: string } | null;
  members: { goal: number; valid: number; paid: boolean };
  invite: { waiting: number; paid: number };
  challenge: { finished: number; active: number; days: number; paid: number };
  season: { done: number; needed: number; rewarded: boolean } | null;
  champion: { total: number; weekStart: string; wonLastWeek: boolean };
  rewards?: Partial<Record<"invite" | "members" | "challenge" | "season" | "champion", number>>;
};

/** The server's rule for rewarding invites; what it leaves out keeps the app's own values. */
export type InviteReward = Partial<
  Record<"nights" | "windowDays" | "sup" | "friendSup" | "helpedSup" | "helpedNights" | "helpedDays", number>
>;

/** Its status is "joined", "night" or "rewarded"; a newer server may know others. */
export type InvitedFriend = { name: string; joinedAt: string; status?: string; nights?: number };

/** The wallet as the server reports it. */
export type SupSummary = {
  balance: number;
  /** The net of the last 7 days. */
  weekBalance: number;
  /** Newest first. */
  entries: SupLedgerEntry[];
  inviteCode?: string;
  inviteReward?: InviteReward;
  appInvites?: { items: InvitedFriend[]; joined?: number; rewarded?: number };
  invitees?: { status?: string }[];
  invites?: { completedApp?: number };
  inviteTotals?: { sup?: number };
  invitedReward?: { status: "pending" | "received" };
  dormQuests?: DormQuestSummary;
};

export type Streak = { days: DayKey[]; current: number };

export type Progress = {
  /** `covered` are the days that make-up cards filled. */
  streak: Streak & { covered: DayKey[] };
  /** Holds in place of `streak` where the server sends it. */
  sleepStreak?: Streak;
  badges: { id: string; unlocked: boolean; unlockedAt?: string }[];
  /** Session ids of the nights that were taken off the boards. */
  erased: string[];
};

export type ShopItem = { id: string; price: number; owned: number; monthlyLimit?: number; usedThisMonth?: number };

export type Shop = { balance: number; items: ShopItem[] };
