import {
  INVITE_HELPED_DAYS,
  INVITE_HELPED_NIGHTS,
  INVITE_NIGHTS,
  INVITE_WINDOW_DAYS,
  SUP_REWARDS,
} from "@/lib/challenge/rewardRules";
import type { InvitedFriend, InviteReward, SupSummary } from "@/lib/sup/types";

export type InviteRule = Required<InviteReward>;
export type InviteFriend = { name: string; joinedAt: string; status: "joined" | "night" | "rewarded"; nights: number };

export type InviteView = {
  rule: InviteRule;
  friends: { joined: number; rewarded: number; items: InviteFriend[] } | null;
  /** For how many friends the user was rewarded; null when the server gave no count. */
  rewarded: number | null;
  totals: { sup: number } | null;
  /** The user's own reward for joining with an invite. */
  self: "pending" | "received" | "none";
};

function inviteRule(server: InviteReward = {}): InviteRule {
  return {
    nights: server.nights || INVITE_NIGHTS,
    windowDays: server.windowDays || INVITE_WINDOW_DAYS,
    sup: server.sup || SUP_REWARDS.invite_app_experience,
    friendSup: server.friendSup || SUP_REWARDS.invited_app_experience,
    helpedSup: server.helpedSup || SUP_REWARDS.invite_helped,
    helpedNights: server.helpedNights || INVITE_HELPED_NIGHTS,
    helpedDays: server.helpedDays || INVITE_HELPED_DAYS,
  };
}

function inviteFriendStatus({ status }: { status?: string }): InviteFriend["status"] {
  return status === "rewarded" || status === "night" ? status : "joined";
}

function friendNights({ nights }: InvitedFriend, status: InviteFriend["status"], needed: number): number {
  if (status === "rewarded") return needed;
  return Math.min(needed, nights ?? (status === "night" ? 1 : 0));
}

function countRewarded(friends: readonly { status?: string }[]): number {
  return friends.filter(({ status }) => status === "rewarded").length;
}

function friendsOf({ appInvites }: SupSummary, rule: InviteRule): InviteView["friends"] {
  if (!appInvites) return null;
  const items = appInvites.items.map((friend) => {
    const status = inviteFriendStatus(friend);
    return { ...friend, status, nights: friendNights(friend, status, rule.nights) };
  });
  return { joined: appInvites.joined ?? items.length, rewarded: appInvites.rewarded ?? countRewarded(items), items };
}

/** `readSupSummary` has dropped every figure that is no whole number of at least 0. */
export function inviteView(summary: SupSummary | null, signedIn: boolean): InviteView {
  if (!signedIn || !summary) return { rule: inviteRule(), friends: null, rewarded: null, totals: null, self: "none" };
  const { invitees, invites, inviteTotals, invitedReward } = summary;
  const rule = inviteRule(summary.inviteReward);
  const friends = friendsOf(summary, rule);
  const listed = friends?.rewarded ?? (invitees && countRewarded(invitees));
  const counts = [listed, invites?.completedApp].filter((count) => count !== undefined);
  return {
    rule,
    friends,
    rewarded: counts.length > 0 ? Math.max(...counts) : null,
    totals: friends && inviteTotals ? { sup: inviteTotals.sup ?? 0 } : null,
    self: invitedReward?.status ?? "none",
  };
}

/** A whole character, also where it takes two code units. */
export function friendInitial(name: string): string {
  const [first = ""] = name.trim();
  return first.toUpperCase();
}
