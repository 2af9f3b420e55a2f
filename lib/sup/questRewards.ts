import { loadSession } from "@/lib/account/sessionStore";
import { createListeners } from "@/lib/store/observable";
import { deviceTimeZone } from "@/lib/time/dayKeys";

import { claimQuestRewards, type QuestClaim, type QuestClaimReply } from "./api";

const listeners = createListeners<[token: string, reply: QuestClaimReply]>();

export const subscribeQuestRewards = listeners.subscribe;

/** Asks the server to pay what is due; its reply becomes the wallet on every screen. Null for a guest. */
export async function syncQuestRewards(claim: QuestClaim = {}): Promise<QuestClaimReply | null> {
  const session = await loadSession();
  if (!session) return null;
  const reply = await claimQuestRewards(session.token, { timeZone: deviceTimeZone(), ...claim });
  listeners.notify(session.token, reply);
  return reply;
}
