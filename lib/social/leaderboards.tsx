import { createContext, type ReactNode, useContext, useEffect, useMemo } from "react";

import { useSignedIn } from "@/lib/account/useSignedIn";
import { useConnectivity } from "@/lib/app/connectivity";

import { createLeaderboardCache, type LeaderboardCache } from "./leaderboardCache";

type Leaderboards = { identity: string | undefined; social: LeaderboardCache };

const LeaderboardsContext = createContext<Leaderboards | null>(null);

function leaderboardsOf(identity: string | undefined): Leaderboards {
  return { identity, social: createLeaderboardCache() };
}

/** Each sign-in has a cache of its own, so that no account sees the boards of another. */
export function LeaderboardsProvider({ children }: { children: ReactNode }) {
  const token = useSignedIn()?.token;
  const { online, active } = useConnectivity();
  const value = useMemo(() => leaderboardsOf(token), [token]);

  useEffect(() => () => value.social.cancel(), [value]);
  useEffect(() => {
    if (!online || !active) value.social.cancel();
  }, [online, active, value]);

  return <LeaderboardsContext value={value}>{children}</LeaderboardsContext>;
}

export function useLeaderboards(): Leaderboards {
  const leaderboards = useContext(LeaderboardsContext);
  if (!leaderboards) throw new Error("useLeaderboards must be used inside LeaderboardsProvider");
  return leaderboards;
}
