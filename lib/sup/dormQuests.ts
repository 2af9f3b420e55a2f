import { DORM_QUEST_CHALLENGE_DAYS, DORM_QUEST_MEMBERS, SUP_REWARDS } from "@/lib/challenge/rewardRules";

import type { QuestAction, QuestRow } from "./questRows";
import type { DormQuestSummary } from "./types";

export type DormQuestAccess = "signedOut" | "noDorm" | "member";

const JOIN: QuestAction = { label: "dqstJoin", href: { pathname: "/challenge", params: { view: "dorm" } } };
const START: QuestAction = { label: "questStart", href: { pathname: "/challenge", params: { view: "classic" } } };

function questProgressOf(value: number, goal: number): QuestRow["progress"] {
  return goal > 0 ? { value: Math.min(value, goal), goal } : undefined;
}

function dormQuestAccess(signedIn: boolean, summary?: DormQuestSummary): DormQuestAccess {
  if (!signedIn) return "signedOut";
  return summary?.dorm ? "member" : "noDorm";
}

/** The five quests as they read from outside a dorm. What was paid stays done after leaving one. */
function outsiderRows(summary: DormQuestSummary | undefined, action: QuestAction | null): QuestRow[] {
  const { invite, members, challenge, season, champion, rewards = {} } = summary ?? {};
  return [
    {
      id: "dorm_invite",
      emoji: "💌",
      title: "dqstInvite",
      body: "dqstInviteBody",
      amount: rewards.invite ?? SUP_REWARDS.dorm_invite,
      done: Boolean(invite?.paid),
      action,
    },
    {
      id: "dorm_members",
      emoji: "🛏️",
      title: "dqstMembers",
      body: "dqstMembersBody",
      values: { value0: DORM_QUEST_MEMBERS },
      amount: rewards.members ?? SUP_REWARDS.dorm_members,
      done: Boolean(members?.paid),
      action,
    },
    {
      id: "dorm_challenge",
      emoji: "🔥",
      title: "dqstChallenge",
      body: "dqstChallengeBody",
      values: { value0: challenge?.days || DORM_QUEST_CHALLENGE_DAYS },
      amount: rewards.challenge ?? SUP_REWARDS.dorm_challenge,
      done: Boolean(challenge?.paid),
      action,
    },
    {
      id: "dorm_season",
      emoji: "🏁",
      title: "dqstSeason",
      body: "dqstSeasonBody",
      amount: rewards.season ?? SUP_REWARDS.dorm_complete,
      done: Boolean(season?.rewarded),
      action,
    },
    {
      id: "dorm_champion",
      emoji: "🏆",
      title: "dqstChampion",
      body: "dqstChampionBody",
      amount: rewards.champion ?? SUP_REWARDS.dorm_champion,
      done: Boolean(champion?.wonLastWeek),
      action,
    },
  ];
}

/** What a member sees instead, by quest. */
function memberDetails(summary: DormQuestSummary, dormId: string): Record<string, Partial<QuestRow>> {
  const { invite, members, challenge, season, champion } = summary;
  const href = { pathname: "/dorm/[id]", params: { id: dormId } } as const;
  const counted = (body: QuestRow["body"], value0: number, value1: number) => ({
    body,
    values: { value0, value1 },
    progress: questProgressOf(value0, value1),
  });
  return {
    dorm_invite: {
      ...(invite.waiting > 0 && { body: "dqstInviteWaiting", values: { value0: invite.waiting } }),
      action: { label: "questInvite", href },
    },
    dorm_members: {
      ...counted("dqstMembersProgress", members.valid, members.goal || DORM_QUEST_MEMBERS),
      action: { label: "questInvite", href },
    },
    dorm_challenge: { ...counted("dqstChallengeProgress", challenge.finished, challenge.active), action: START },
    dorm_season: {
      ...(season && counted("dqstSeasonProgress", season.done, season.needed)),
      action: { label: "questView", href },
    },
    dorm_champion: {
      body: "dqstChampionProgress",
      values: { value0: champion.total },
      action: { label: "questView", href },
    },
  };
}

export function dormQuestRows(signedIn: boolean, summary?: DormQuestSummary) {
  const access = dormQuestAccess(signedIn, summary);
  const details = signedIn && summary?.dorm ? memberDetails(summary, summary.dorm.id) : {};
  const rows = outsiderRows(summary, signedIn ? JOIN : null).map((row): QuestRow => ({ ...row, ...details[row.id] }));
  return { access, rows };
}
