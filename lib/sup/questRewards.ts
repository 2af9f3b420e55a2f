import { loadSession } from "@/lib/account/sessionStore";
import { deviceTimeZone } from "@/lib/time/dayKeys";

import { claimQuestRewards, type QuestClaim, type QuestClaimReply } from "./api";

type Listener = (token: string, reply: QuestClaimReply) => void;

const listeners = new Set<Listener>();

export function subscribeQuestRewards(listener: Listener): () => void {
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
}

/** Asks the server to pay what is due; its reply becomes the wallet on every screen. Null for a guest. */
export async function syncQuestRewards(claim: QuestClaim = {}): Promise<QuestClaimReply | null> {
  const session = await loadSession();
  if (!session) return null;
  const reply = await claimQuestRewards(session.token, { timeZone: deviceTimeZone(), ...claim });
  listeners.forEach((listener) => listener(session.token, reply));
  return reply;
}
