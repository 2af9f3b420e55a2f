import { useEffect } from "react";

import { useSignedIn } from "@/lib/account/useSignedIn";
import { useHomeHabits } from "@/lib/habits/useHabits";
import { useApp } from "@/lib/night/app";
import { useBedtimePlan } from "@/lib/plan/useBedtimePlan";
import { claimablePlanEvenings } from "@/lib/sup/planEvenings";
import { syncQuestRewards } from "@/lib/sup/questRewards";
import { useCloudSync } from "@/lib/sync/cloudSync";
import type { DayKey } from "@/lib/time/dayKeys";

/** By person, what was claimed in this run of the app. */
const claimed = new Set<string>();

/** What wasn't paid is claimed again the next time. */
async function claimEvening(userId: string, planDay: DayKey): Promise<void> {
  const claim = `${userId}:${planDay}`;
  if (claimed.has(claim)) return;
  claimed.add(claim);
  const reply = await syncQuestRewards({ planDay }).catch(() => null);
  if (!reply || reply.planPaid === false) claimed.delete(claim);
}

/** Claims the reward of each finished evening plan once the server has the night that followed it. */
export function usePlanClaims(now: Date): void {
  const userId = useSignedIn()?.userId;
  const { nights } = useApp();
  const { log } = useHomeHabits();
  const { loaded, saved } = useBedtimePlan(log);
  const uploaded = useCloudSync().status.pendingNights === 0;
  const evenings = userId && log && loaded ? claimablePlanEvenings(log, nights, saved, now.getTime()).join() : "";

  useEffect(() => {
    if (!userId || !evenings || !uploaded) return;
    for (const evening of evenings.split(",")) void claimEvening(userId, evening);
  }, [userId, evenings, uploaded]);
}
