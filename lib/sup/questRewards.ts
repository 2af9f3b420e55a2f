import { loadSession } from "@/lib/account/sessionStore";
import { createListeners } from "@/lib/store/observable";
import { deviceTimeZone } from "@/lib/time/dayKeys";

import { claimQuestRewards, type QuestClaim, type QuestClaimReply } from "./api";
import { loadQuestHighlightDay, paidQuests, questDay } from "./questMarks";

const listeners = createListeners<[token: string, reply: QuestClaimReply]>();

export const subscribeQuestRewards = listeners.subscribe;

/** Asks the server to pay what is due; its reply becomes the wallet on every screen. Null for a guest. */
export async function syncQuestRewards(claim: QuestClaim = {}): Promise<QuestClaimReply | null> {
  const session = await loadSession();
  if (!session) return null;
  const day = questDay();
  const reply = await claimQuestRewards(session.token, { timeZone: deviceTimeZone(), ...claim });
  listeners.notify(session.token, reply);
  const { checkin, report, highlight } = claim;
  const paid = {
    ...(checkin && { checkin: day }),
    ...(report && { report: day }),
    ...(highlight && { highlight: day }),
  };
  if (Object.keys(paid).length > 0) {
    // Unsaved, it is claimed once more, and the server pays it once.
    await paidQuests.update(session.user.id, (held) => ({ ...held, ...paid })).catch(() => undefined);
  }
  return reply;
}

/** Claims the last saved video until the server has answered: no list of quests reminds of it. */
export async function claimSavedHighlight(): Promise<void> {
  const session = await loadSession();
  const saved = await loadQuestHighlightDay();
  if (!session || !saved) return;
  const { highlight: paid = "" } = await paidQuests.load(session.user.id);
  if (paid < saved) await syncQuestRewards({ highlight: true });
}
