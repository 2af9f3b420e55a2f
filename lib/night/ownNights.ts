import { useCallback, useEffect, useMemo, useState } from "react";

import { useAuth } from "@/lib/account/auth";
import { localNightOwners } from "@/lib/account/localOwnership";
import { createBackoff } from "@/lib/app/retry";

import type { SleepSummary } from "./types";

type Known = {
  /** For whom the owners were read; null is a guest. */
  userId: string | null;
  /** By session id. */
  owners: Readonly<Record<string, string>>;
  error: boolean;
};

const NO_NIGHTS: SleepSummary[] = [];

/**
 * The device's nights without those of other accounts: whoever uses the phone next sees nothing of them,
 * not even while the owners are read. A night without an owner shows at once, and so do all nights while
 * the owners stay unreadable.
 */
export function useOwnNights(all: SleepSummary[]) {
  const userId = useAuth().session?.user.id ?? null;
  const [known, setKnown] = useState<Known | null>(null);
  const [tries, setTries] = useState(0);

  useEffect(() => {
    let current = true;
    const read = async () => {
      // One failed read is no reason yet to show everybody's nights.
      const owners = await localNightOwners()
        .catch(localNightOwners)
        .catch(() => null);
      if (!current) return;
      if (owners) setKnown({ userId, owners, error: false });
      else {
        setKnown((before) =>
          before?.userId === userId && before.error ? before : { userId, owners: before?.owners ?? {}, error: true },
        );
        backoff.failed();
      }
    };
    const backoff = createBackoff(() => void read());
    void read();
    return () => {
      current = false;
      backoff.cancel();
    };
  }, [userId, tries]);

  const held = known?.userId === userId ? known : null;
  const owners = held?.owners;
  const isOwn = useCallback(
    (sessionId: string) => owners !== undefined && (owners[sessionId] ?? userId) === userId,
    [owners, userId],
  );
  const nights = useMemo(
    () => (owners ? all.filter(({ sessionId }) => isOwn(sessionId)) : NO_NIGHTS),
    [all, owners, isOwn],
  );
  const retry = useCallback(() => setTries((count) => count + 1), []);
  return { nights, isOwn, ready: held !== null, error: held?.error ?? false, retry };
}
