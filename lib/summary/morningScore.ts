import { accountDataOperation } from "@/lib/app/accountData";
import { keyValueStore } from "@/native/keyValueStore";

/** Holds the id of the night whose summary was shown last, so that none opens by itself a second time. */
export const MORNING_SCORE_KEY = "zevivu.home.morning-score";

/** A key that can't be read counts as not shown. */
export async function summaryWasShown(sessionId: string): Promise<boolean> {
  return (await accountDataOperation(() => keyValueStore.getItem(MORNING_SCORE_KEY)).catch(() => null)) === sessionId;
}

export function rememberSummaryShown(sessionId: string): void {
  // A failure is ignored: at worst the summary opens once more.
  accountDataOperation(() => keyValueStore.setItem(MORNING_SCORE_KEY, sessionId)).catch(() => undefined);
}
