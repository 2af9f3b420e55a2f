import * as json from "@/lib/json/readers";

import type { DormQuestSummary, InvitedFriend, SupLedgerEntry, SupSummary } from "./types";

const { number, string, flag, object, optional } = json;

const readEntry = object<SupLedgerEntry>({ id: string, source: string, amount: number, createdAt: json.instant });

const readFriend = object<InvitedFriend>({
  name: string,
  joinedAt: string,
  status: json.oneOf(["joined", "night", "rewarded"]),
  nights: number,
});

const readDormQuests = object<DormQuestSummary>({
  dorm: json.nullable(object({ id: string })),
  members: object({ goal: number, valid: number, paid: flag }),
  invite: object({ waiting: number, paid: number }),
  challenge: object({ finished: number, active: number, days: number, paid: number }),
  season: json.nullable(object({ done: number, needed: number, rewarded: flag })),
  champion: object({ total: number, weekStart: string, wonLastWeek: flag }),
  rewards: optional(json.goodEntries(number)),
});

export const readSupSummary = object<SupSummary>({
  balance: number,
  weekBalance: number,
  entries: json.list(readEntry),
  inviteCode: string,
  inviteReward: optional(json.goodEntries(number)),
  appInvites: optional(object({ items: json.list(readFriend), joined: number, rewarded: number })),
  invitees: optional(json.list(object({ status: optional(string) }))),
  invites: optional(object({ completedApp: number })),
  inviteTotals: optional(object({ sup: number })),
  invitedReward: optional(object({ status: json.oneOf(["pending", "received"]) })),
  dormQuests: optional(readDormQuests),
});
