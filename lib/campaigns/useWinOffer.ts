import { useEffect, useRef, useState, useSyncExternalStore } from "react";

import { registerAccountTeardown } from "@/lib/app/accountData";
import { clearEndedSleep, endedSleep, subscribeEndedSleep } from "@/lib/night/endedNight";
import { useCloudSync } from "@/lib/sync/cloudSync";

import { useCampaigns } from "./campaigns";
import { type SleepClaimOffer, sleepClaimOffer } from "./sleepClaimOffer";
import type { CampaignData } from "./types";

/** The night has this long to be uploaded and matched. */
const OFFER_WINDOW_MS = 20_000;

/** How things stood when the night ended. */
type Baseline = {
  sessionId: string;
  uploads: number;
  /** The entries that this night can't have won; null while they are not known. */
  claimable: ReadonlySet<string> | null;
  /** The upload after which the campaigns were last asked for. */
  refreshedAt: number;
};

function claimableIds(data: CampaignData | null): Set<string> | null {
  return data && new Set(data.participations.filter(({ status }) => status === "claimable").map(({ id }) => id));
}

/** The reward that the night just ended has won; it stays until it is closed, whatever is loaded meanwhile. */
export function useWinOffer(): { offer: SleepClaimOffer | null; close(): void } {
  const night = useSyncExternalStore(subscribeEndedSleep, endedSleep, endedSleep);
  const { data, now, loading, store } = useCampaigns();
  const { revision: uploads } = useCloudSync();
  const [offer, setOffer] = useState<SleepClaimOffer | null>(null);
  const baseline = useRef<Baseline | null>(null);
  const waiting = offer ? null : night;

  useEffect(() => {
    if (!waiting) return;
    if (baseline.current?.sessionId !== waiting.sessionId) {
      baseline.current = { sessionId: waiting.sessionId, uploads, claimable: null, refreshedAt: uploads };
    }
    const before = baseline.current;
    if (uploads === before.uploads) before.claimable ??= claimableIds(data);
    // A load that runs may have begun before the upload ended, so the next one is asked for after it.
    if (loading || uploads === before.refreshedAt) return;
    before.refreshedAt = uploads;
    void store.refresh();
  }, [waiting, data, uploads, loading, store]);

  useEffect(() => {
    const earlier = baseline.current?.claimable;
    const won = waiting && data && earlier ? sleepClaimOffer(waiting, data, now, earlier) : null;
    if (!won) return undefined;
    const timer = setTimeout(() => setOffer(won), 0);
    return () => clearTimeout(timer);
  }, [waiting, data, now]);

  useEffect(() => {
    if (!waiting) return undefined;
    const timer = setTimeout(clearEndedSleep, OFFER_WINDOW_MS);
    return () => clearTimeout(timer);
  }, [waiting]);

  const [close] = useState(() => () => {
    clearEndedSleep();
    setOffer(null);
  });
  useEffect(() => registerAccountTeardown(close), [close]);

  return { offer, close };
}
