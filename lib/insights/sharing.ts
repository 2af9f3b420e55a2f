import { accountDataOperation } from "@/lib/app/accountData";
import { createSerialQueue } from "@/lib/store/serialQueue";
import { keyValueStore } from "@/native/keyValueStore";

import { parseSent, type SentMap } from "./checkinUploads";

export const INSIGHTS_SHARE_KEY = "zevivu.insights.share.v1";
export const INSIGHTS_SENT_KEY = "zevivu.insights.sent.v1";
export const INSIGHTS_DELETE_KEY = "zevivu.insights.delete.v1";

/** Every write waits its turn, so that each sees the choice that was made before it. */
const chain = createSerialQueue();
let optOuts = 0;

const read = (key: string, userId: string) => accountDataOperation(() => keyValueStore.getItem(`${key}:${userId}`));

function write(key: string, userId: string, value: string): Promise<void> {
  return accountDataOperation(() => keyValueStore.setItem(`${key}:${userId}`, value));
}

/** Null while the user has never chosen. */
export async function loadSharingChoice(userId: string): Promise<"on" | "off" | null> {
  const choice = await read(INSIGHTS_SHARE_KEY, userId);
  return choice === "on" || choice === "off" ? choice : null;
}

/** The mark of an opt-out that the server hasn't heard of yet. */
export function loadOwedDeletion(userId: string): Promise<string | null> {
  return read(INSIGHTS_DELETE_KEY, userId);
}

export async function loadSent(userId: string): Promise<SentMap> {
  return parseSent(await read(INSIGHTS_SENT_KEY, userId));
}

export async function sharingPaused(userId: string): Promise<boolean> {
  return (await loadSharingChoice(userId)) !== "on" || (await loadOwedDeletion(userId)) !== null;
}

export function optInToInsights(userId: string): Promise<void> {
  return chain.run(() => write(INSIGHTS_SHARE_KEY, userId, "on"));
}

export function optOutOfInsights(userId: string): Promise<void> {
  const optOut = () =>
    keyValueStore.multiSet([
      [`${INSIGHTS_DELETE_KEY}:${userId}`, `${Date.now()}-${++optOuts}`],
      [`${INSIGHTS_SHARE_KEY}:${userId}`, "off"],
      [`${INSIGHTS_SENT_KEY}:${userId}`, "{}"],
    ]);
  return chain.run(() => accountDataOperation(optOut));
}

/** An opt-out made while the deletion was on its way keeps its newer mark. */
export function clearOwedDeletion(userId: string, served: string): Promise<void> {
  return chain.run(async () => {
    if ((await loadOwedDeletion(userId)) !== served) return;
    await accountDataOperation(() => keyValueStore.removeItem(`${INSIGHTS_DELETE_KEY}:${userId}`));
  });
}

/** Saves nothing, and says so, when the user opted out meanwhile. */
export function saveSent(userId: string, sent: SentMap): Promise<boolean> {
  return chain.run(async () => {
    if (await sharingPaused(userId)) return false;
    await write(INSIGHTS_SENT_KEY, userId, JSON.stringify(sent));
    return true;
  });
}
