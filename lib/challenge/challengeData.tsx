import { createContext, type ReactNode, useCallback, useContext, useEffect, useMemo, useState } from "react";

import { useAuth } from "@/lib/account/auth";
import { localChallengeNights } from "@/lib/account/localOwnership";
import { type RemoteResource, useRemoteResource } from "@/lib/app/remoteResource";
import type { SleepSummary } from "@/lib/night/types";
import { fetchChallenges } from "@/lib/sync/api";

import { cloudCompletedChallengeDays, cloudFinishedChallengeDays } from "./challengeFocus";
import type { ChallengeData } from "./types";

const ChallengeDataContext = createContext<RemoteResource<ChallengeData> | null>(null);

/** The server's view of the user's challenges; a guest has none. */
export function ChallengeDataProvider({ children }: { children: ReactNode }) {
  const { ready, session } = useAuth();
  const token = session?.token;
  const fetch = useCallback((signal: AbortSignal) => fetchChallenges(token ?? "", signal), [token]);
  const { data, error, loading, refresh, setData } = useRemoteResource<ChallengeData>({
    key: `challenges:${token ?? "guest"}`,
    enabled: ready && token !== undefined,
    fetch,
    fallback: "networkError",
    token,
  });
  const resource = useMemo(
    () => ({ data, error, loading, refresh, setData }),
    [data, error, loading, refresh, setData],
  );
  return <ChallengeDataContext.Provider value={resource}>{children}</ChallengeDataContext.Provider>;
}

export function useChallengeData(): RemoteResource<ChallengeData> {
  const resource = useContext(ChallengeDataContext);
  if (!resource) throw new Error("useChallengeData must be used inside ChallengeDataProvider");
  return resource;
}

/** The lengths that the server counts as completed and as finished. */
export function useCloudChallengeCompletion() {
  const { data, error, loading, refresh } = useChallengeData();
  return useMemo(
    () => ({
      completedDays: cloudCompletedChallengeDays(data),
      finishedDays: cloudFinishedChallengeDays(data),
      data,
      error,
      loading,
      refresh,
    }),
    [data, error, loading, refresh],
  );
}

type OwnNights = { userId: string | null; source: SleepSummary[] | null; nights: SleepSummary[]; error: boolean };

/** The device's nights that the current user may count: nobody else's. */
export function useChallengeNights(all: SleepSummary[]) {
  const userId = useAuth().session?.user.id ?? null;
  const [own, setOwn] = useState<OwnNights | null>(null);
  const [tries, setTries] = useState(0);

  useEffect(() => {
    let current = true;
    localChallengeNights(userId, all).then(
      (nights) => {
        if (current) setOwn({ userId, source: all, nights, error: false });
      },
      () => {
        if (!current) return;
        setOwn((held) => ({
          userId,
          source: null,
          nights: held?.userId === userId ? held.nights : [],
          error: true,
        }));
      },
    );
    return () => {
      current = false;
    };
  }, [userId, all, tries]);

  const retry = useCallback(() => setTries((count) => count + 1), []);
  const held = own?.userId === userId ? own : null;
  return { nights: held?.nights ?? NO_NIGHTS, ready: held?.source === all, error: held?.error ?? false, retry };
}

const NO_NIGHTS: SleepSummary[] = [];
