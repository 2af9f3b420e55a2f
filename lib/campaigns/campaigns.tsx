import { createContext, type ReactNode, useContext, useEffect, useMemo, useState, useSyncExternalStore } from "react";

import { useAuth } from "@/lib/account/auth";
import { useSignedIn } from "@/lib/account/useSignedIn";
import { registerAccountTeardown } from "@/lib/app/accountData";
import { AppError } from "@/lib/app/appError";
import { useConnectivity } from "@/lib/app/connectivity";
import { apiConfigured } from "@/lib/http/api";
import { clamp } from "@/lib/numbers/clamp";
import { useCloudSync } from "@/lib/sync/cloudSync";

import { claimCampaign, loadCampaignData } from "./api";
import { type CampaignStore, type CampaignStoreState, createCampaignStore } from "./campaignStore";
import { nextCampaignBoundary } from "./rules";

const BOUNDARY_SLACK_MS = 100;
/** A longer delay overflows and fires at once. */
const LONGEST_TIMER_MS = 2_147_000_000;

type Campaigns = CampaignStoreState & {
  store: CampaignStore;
  /** Rises whenever a campaign has paid SUP. */
  rewardRevision: number;
  online: boolean;
  active: boolean;
  token: string | undefined;
  userId: string;
};

const CampaignsContext = createContext<Campaigns | null>(null);

/** Loads again when a day begins, a digit is revealed or a deadline passes. */
function useBoundaryTimer(store: CampaignStore, { data, now }: CampaignStoreState, enabled: boolean): void {
  useEffect(() => {
    const boundary = enabled && data ? nextCampaignBoundary(data, now) : null;
    if (boundary === null) return undefined;
    const delay = clamp(boundary - Date.now() + BOUNDARY_SLACK_MS, BOUNDARY_SLACK_MS, LONGEST_TIMER_MS);
    const timer = setTimeout(() => {
      store.tick();
      void store.refresh();
    }, delay);
    return () => clearTimeout(timer);
  }, [store, data, now, enabled]);
}

export function CampaignsProvider({ children }: { children: ReactNode }) {
  const { ready } = useAuth();
  const signedIn = useSignedIn();
  const { online, active, revision: connection } = useConnectivity();
  const { revision: uploads } = useCloudSync();
  const [rewardRevision, setRewardRevision] = useState(0);
  const store = useMemo(
    () =>
      createCampaignStore({
        load: (signal, ids) => loadCampaignData(signedIn?.token, signal, ids),
        claim: (id, signal) =>
          signedIn ? claimCampaign(signedIn.token, id, signal) : Promise.reject(new AppError("signInFirst")),
        unauthorized: (failure) => signedIn?.endIfExpired(failure),
        rewarded: () => setRewardRevision((count) => count + 1),
      }),
    [signedIn],
  );
  const state = useSyncExternalStore(store.subscribe, store.snapshot, store.snapshot);

  useEffect(() => {
    store.setAvailable(ready && apiConfigured && online && active);
    return () => store.setAvailable(false);
  }, [store, ready, online, active, connection]);
  useEffect(() => {
    if (uploads > 0) void store.refresh();
  }, [store, uploads]);
  useEffect(() => registerAccountTeardown(() => store.setAvailable(false)), [store]);
  useBoundaryTimer(store, state, online && active);

  const campaigns: Campaigns = {
    ...state,
    error: apiConfigured ? state.error : "campaignUnavailable",
    store,
    rewardRevision,
    online,
    active,
    token: signedIn?.token,
    userId: signedIn?.userId ?? "guest",
  };
  return <CampaignsContext value={campaigns}>{children}</CampaignsContext>;
}

export function useCampaigns(): Campaigns {
  const campaigns = useContext(CampaignsContext);
  if (!campaigns) throw new Error("useCampaigns must be used inside CampaignsProvider");
  return campaigns;
}

/** Loads again whenever the screen gains focus, and gives what loads on demand. */
export function useCampaignRefresh(focused: boolean): () => Promise<void> {
  const { store } = useCampaigns();
  useEffect(() => {
    if (focused) void store.refresh();
  }, [store, focused]);
  return store.refresh;
}
