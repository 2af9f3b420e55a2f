import { createHash } from "node:crypto";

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
} from "@/lib/challenge/rewardRules";
import * as json from "@/lib/json/readers";
import type { SupSummary } from "@/lib/sup/types";
import { isTimeZone } from "@/lib/time/dayKeys";
import { WEEK } from "@/lib/time/durations";

import { nightsOf } from "./accountNights";
import { checked } from "./body";
import { payChallenges } from "./challenges";
import type { Route } from "./http";
import { balanceOf, ledgerOf, pay } from "./ledger";
import type { Account, World } from "./world";

const SHOWN_ENTRIES = 50;

function inviteCode({ id }: Account): string {
  const bytes = createHash("sha256").update(id).digest().subarray(0, INVITE_CODE_LENGTH);
  return [...bytes].map((byte) => INVITE_CODE_ALPHABET[byte % INVITE_CODE_ALPHABET.length]).join("");
}

function summaryOf(world: World, account: Account): SupSummary {
  payChallenges(world, account);
  const entries = ledgerOf(account);
  const weekAgo = world.now().getTime() - WEEK;
  return {
    balance: balanceOf(account),
    weekBalance: balanceOf(account, weekAgo),
    entries: entries.slice(0, SHOWN_ENTRIES),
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
      const timeZone = checked(body.timeZone, json.guarded(isTimeZone));
      const now = world.now().getTime();
      const nights = nightsOf(account);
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
