import { errorKey } from "@/lib/app/appError";
import { confirmed } from "@/lib/http/confirmed";

import { cancelDeletion, fetchDeletionContext } from "./api";
import type { DeletionStatus } from "./types";

/** Keeps the account after all; gives the deletion as it stands then. */
export async function takeDeletionBack(asked: DeletionStatus, proof: string): Promise<DeletionStatus> {
  const findCancelled = async () => {
    const { deletion: open } = await fetchDeletionContext(proof);
    return open && open.status !== "cancelled" ? null : { ...asked, status: "cancelled" as const };
  };
  try {
    return await confirmed(() => cancelDeletion(asked.requestId, proof), findCancelled);
  } catch (failure) {
    const refused = errorKey(failure, "accountDeleteUnavailable") === "accountDeleteCannotCancel";
    // Before its day comes, the only reason is that it was cancelled already, perhaps on another phone.
    const early = refused && Date.now() < Date.parse(asked.purgeAfter);
    const cancelled = early ? await findCancelled().catch(() => null) : null;
    if (!cancelled) throw failure;
    return cancelled;
  }
}
