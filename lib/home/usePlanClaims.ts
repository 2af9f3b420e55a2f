import { useEffect } from "react";

import { useSignedIn } from "@/lib/account/useSignedIn";
import { useConnectivity } from "@/lib/app/connectivity";
import { createRetryLoop } from "@/lib/app/retry";
import { useHomeHabits } from "@/lib/habits/useHabits";
import { useApp } from "@/lib/night/app";
import { useBedtimePlan } from "@/lib/plan/useBedtimePlan";
import { claimablePlanEvenings } from "@/lib/sup/planEvenings";
import { syncQuestRewards } from "@/lib/sup/questRewards";
import { useCloudSync } from "@/lib/sync/cloudSync";
import type { DayKey } from "@/lib/time/dayKeys";

const claimed = new Set<string>();

/** The server pays each evening once, however often it is asked. */
async function claimEvening(userId: string, planDay: DayKey): Promise<void> {
  const claim = `${userId}:${planDay}`;
  if (claimed.has(claim)) return;
  const reply = await syncQuestRewards({ planDay });
  if (reply && reply.planPaid !== false) claimed.add(claim);
}

/** Claims the reward of each finished evening plan, from when the server has the night that followed it until it answers. */
export function usePlanClaims(now: Date): void {
  const userId = useSignedIn()?.userId;
  const { nights } = useApp();
  const { log } = useHomeHabits();
  const { online, active, revision } = useConnectivity();
  const { loaded, saved } = useBedtimePlan(log);
  const uploaded = useCloudSync().status.pendingNights === 0;
  const evenings = userId && log && loaded ? claimablePlanEvenings(log, nights, saved, now.getTime()).join() : "";

  useEffect(() => {
    if (!userId || !evenings || !uploaded || !online || !active) return undefined;
    const claimAll = async () => {
      for (const evening of evenings.split(",")) await claimEvening(userId, evening);
    };
    const loop = createRetryLoop({ pass: claimAll });
    void loop.run();
    return loop.stop;
  }, [userId, evenings, uploaded, online, active, revision]);
}
