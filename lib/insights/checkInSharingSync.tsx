import { useEffect } from "react";

import { useSignedIn } from "@/lib/account/useSignedIn";
import type { Habits } from "@/lib/habits/habits";
import { useHomeHabits } from "@/lib/habits/useHabits";

import { insightsSync } from "./insightsSync";

function useInsightSync(log: Habits | null): void {
  const signedIn = useSignedIn();
  useEffect(() => {
    insightsSync.request(signedIn && { identity: signedIn.userId, token: signedIn.token, log: log ?? undefined });
  }, [signedIn, log]);

  // Signing out unmounts the app before this hook sees the token go.
  useEffect(() => () => insightsSync.request(null), []);
}

/** Keeps the uploader of shared check-ins pointed at the signed-in user's log. */
export function CheckInSharingSync() {
  useInsightSync(useHomeHabits().log);
  return null;
}
