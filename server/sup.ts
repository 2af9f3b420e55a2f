import { createHash, randomUUID } from "node:crypto";

import {
  addCalendarDays,
  INVITE_CODE_ALPHABET,
  INVITE_CODE_LENGTH,
  nightBelongsToEvening,
  QUEST_MASTER_NIGHTS,
  QUEST_PLAN_CLAIM_DAYS,
  QUEST_ROUTINE_NIGHTS,
  questCalendar,
  questProgress,
  SUP_REWARDS,
} from "@/lib/challenge/rewardRules";
import type { SleepSummary } from "@/lib/night/types";
import type { SupLedgerEntry, SupSummary } from "@/lib/sup/types";
import { WEEK } from "@/lib/time/durations";

import { challengesOf } from "./challenges";
import type { Route } from "./http";
import { perWorld } from "./perWorld";
import type { Account, World } from "./world";

/** Each account's bookings by what they pay for, so that nothing is paid twice. */
const ledgers = perWorld(() => new Map<string, Map<string, SupLedgerEntry>>());

function ledgerOf(world: World, { id }: Account): Map<string, SupLedgerEntry> {
  const ledger = ledgers(world).get(id) ?? new Map<string, SupLedgerEntry>();
  ledgers(world).set(id, ledger);
  return ledger;
}

function pay(world: World, account: Account, source: keyof typeof SUP_REWARDS, occasion: string | number): void {
  const ledger = ledgerOf(world, account);
  const reason = `${source}:${occasion}`;
  if (ledger.has(reason)) return;
  const createdAt = world.now().toISOString();
  ledger.set(reason, { id: randomUUID(), source, amount: SUP_REWARDS[source], createdAt });
}

function inviteCode({ id }: Account): string {
  const bytes = createHash("sha256").update(id).digest().subarray(0, INVITE_CODE_LENGTH);
  return [...bytes].map((byte) => INVITE_CODE_ALPHABET[byte % INVITE_CODE_ALPHABET.length]).join("");
}

function summaryOf(world: World, account: Account): SupSummary {
  for (const days of challengesOf(world, account).claimed) pay(world, account, `challenge_${days}`, days);
  const entries = [...ledgerOf(world, account).values()].reverse();
  const sum = (some: SupLedgerEntry[]) => some.reduce((total, { amount }) => total + amount, 0);
  const weekAgo = world.now().getTime() - WEEK;
  return {
    balance: sum(entries),
    weekBalance: sum(entries.filter(({ createdAt }) => Date.parse(createdAt) > weekAgo)),
    entries,
    inviteCode: inviteCode(account),
    appInvites: { items: [], joined: 0, rewarded: 0 },
    invites: { completedApp: 0 },
    inviteTotals: { sup: 0 },
  };
}

export const supRoutes: Route[] = [
  { method: "GET", path: "/sup", answer: (_call, world, account) => summaryOf(world, account) },
  {
    method: "POST",
    path: "/sup/quests",
    answer({ body }, world, account) {
      const timeZone = String(body.timeZone);
      const now = world.now().getTime();
      const nights = [...account.nights.values()] as unknown[] as SleepSummary[];
      const { today, weekStart } = questCalendar(now, timeZone);
      const { recordedToday, weekNights } = questProgress(nights, now, timeZone);
      if (recordedToday) pay(world, account, "quest_sleep", today);
      if (weekNights >= QUEST_ROUTINE_NIGHTS) pay(world, account, "quest_routine", weekStart);
      if (weekNights >= QUEST_MASTER_NIGHTS) pay(world, account, "quest_master", weekStart);
      if (body.checkin === true) pay(world, account, "quest_checkin", today);
      if (body.highlight === true) pay(world, account, "quest_highlight", today);
      if (body.report === true) pay(world, account, "quest_report", today);
      if (typeof body.planDay !== "string") return summaryOf(world, account);

      const evening = body.planDay;
      const recent = evening <= today && evening > addCalendarDays(today, -QUEST_PLAN_CLAIM_DAYS);
      const planPaid = recent && nights.some(({ startedAt }) => nightBelongsToEvening(startedAt, evening, timeZone));
      if (planPaid) pay(world, account, "quest_plan", evening);
      return { ...summaryOf(world, account), planPaid };
    },
  },
];
