import { createContext, type ReactNode, useContext, useMemo } from "react";

import { type RemoteResource, useRemoteResource } from "@/lib/app/remoteResource";

import { fetchChallenges } from "./api";
import { cloudCompletedChallengeDays, cloudFinishedChallengeDays } from "./challengeFocus";
import type { ChallengeData } from "./types";

const ChallengeDataContext = createContext<RemoteResource<ChallengeData> | null>(null);

/** The server's view of the user's challenges; a guest has none. */
export function ChallengeDataProvider({ children }: { children: ReactNode }) {
  const resource = useRemoteResource({ key: "challenges", fetch: fetchChallenges });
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
