import { accountDataOperation, type AssertLive } from "@/lib/app/accountData";

import type { SerialQueue } from "./serialQueue";

/** An operation that waits its turn in `queue`, and fails if the account's data went meanwhile. */
export function queuedAccountOperation<T>(
  queue: SerialQueue,
  work: (assertLive: AssertLive) => Promise<T>,
): Promise<T> {
  return accountDataOperation((assertLive) =>
    queue.run(() => {
      assertLive();
      return work(assertLive);
    }),
  );
}
