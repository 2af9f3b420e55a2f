import { useCallback, useEffect, useMemo, useState } from "react";

import { useAuth } from "@/lib/account/auth";
import { saveLocalProfile } from "@/lib/account/localOwnership";
import { trackUsageEvent } from "@/lib/usage/usageEvents";
import { keyValueStore } from "@/native/keyValueStore";
import { otherTabs } from "@/native/otherTabs";

import { BUDDY_STORAGE_KEY, parseBuddy } from "./buddy";
import type { BuddyId } from "./types";

/** The companion that the user chose. */
export function useBuddy() {
  const userId = useAuth().session?.user.id ?? null;
  const [buddyId, setBuddyId] = useState<BuddyId | null>(null);
  const [ready, setReady] = useState(false);

  useEffect(() => {
    let mounted = true;
    const restore = async () => {
      const stored = await keyValueStore.getItem(BUDDY_STORAGE_KEY).catch(() => null);
      if (!mounted) return;
      // A choice made while the stored one was read is the newer one.
      setBuddyId((chosen) => chosen ?? parseBuddy(stored));
      setReady(true);
    };
    void restore();
    const stopTabs = otherTabs.onStored((key) => {
      if (key !== BUDDY_STORAGE_KEY) return;
      const follow = (stored: string | null) => mounted && setBuddyId((shown) => parseBuddy(stored) ?? shown);
      keyValueStore.getItem(key).then(follow, () => undefined);
    });
    return () => {
      mounted = false;
      stopTabs();
    };
  }, []);

  const setBuddy = useCallback(
    async (id: BuddyId) => {
      await saveLocalProfile(userId, () => keyValueStore.setItem(BUDDY_STORAGE_KEY, id));
      setBuddyId(id);
      void trackUsageEvent({ name: "buddy_confirmed", buddy: id });
    },
    [userId],
  );

  return useMemo(() => ({ ready, buddyId, setBuddy }), [ready, buddyId, setBuddy]);
}
