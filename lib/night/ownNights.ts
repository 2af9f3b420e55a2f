import { useCallback, useEffect, useMemo, useState } from "react";

import { useAuth } from "@/lib/account/auth";
import { localNightOwners } from "@/lib/account/localOwnership";

import type { SleepSummary } from "./types";

type Known = {
  /** For whom the owners were read; null is a guest. */
  userId: string | null;
  /** By session id; null while they can't be told. */
  owners: Readonly<Record<string, string>> | null;
  error: boolean;
};

const NO_NIGHTS: SleepSummary[] = [];

/**
 * The device's nights without those of other accounts: whoever uses the phone next sees nothing of them,
 * not even while the owners are read. A night that was just recorded has no owner yet and shows at once.
 */
export function useOwnNights(all: SleepSummary[]) {
  const userId = useAuth().session?.user.id ?? null;
  const [known, setKnown] = useState<Known | null>(null);
  const [tries, setTries] = useState(0);

  useEffect(() => {
    let current = true;
    localNightOwners().then(
      (owners) => {
        if (current) setKnown({ userId, owners, error: false });
      },
      () => {
        if (!current) return;
        setKnown((before) => ({ userId, owners: before?.userId === userId ? before.owners : null, error: true }));
      },
    );
    return () => {
      current = false;
    };
  }, [userId, tries]);

  const held = known?.userId === userId ? known : null;
  const owners = held?.owners;
  const nights = useMemo(
    () => (owners ? all.filter(({ sessionId }) => (owners[sessionId] ?? userId) === userId) : NO_NIGHTS),
    [all, owners, userId],
  );
  const retry = useCallback(() => setTries((count) => count + 1), []);
  return { nights, ready: held !== null, error: held?.error ?? false, retry };
}
