import { useEffect, useSyncExternalStore } from "react";

import { useSignedIn } from "@/lib/account/useSignedIn";
import { useConnectivity } from "@/lib/app/connectivity";
import { useApp } from "@/lib/night/app";
import { createObservable } from "@/lib/store/observable";
import { syncQuestRewards } from "@/lib/sup/questRewards";
import type { DayKey } from "@/lib/time/dayKeys";
import { useToday } from "@/lib/time/useToday";

import { checkInEarns } from "./checkIn";
import { useHomeHabits } from "./useHabits";

type Claim = "pending" | "paid" | "retry";
export type CheckInReward = Claim | "guest" | "none";

/** How the claims of this run of the app stand, by person and day. */
const claims = createObservable<Record<string, Claim>>({});

const claimKey = (userId: string | undefined, day: DayKey) => `${userId}:${day}`;

/** Claims the SUP of today's check-in, and again whenever the server may be reached anew, until it is paid. */
export function CheckInRewardSync() {
  const userId = useSignedIn()?.userId;
  const { log } = useHomeHabits();
  const { nights } = useApp();
  const today = useToday();
  const { online, revision } = useConnectivity();
  const key = claimKey(userId, today);
  const due = userId !== undefined && log !== null && checkInEarns(log, nights, today);

  useEffect(() => {
    if (!due || !online || claims.getSnapshot()[key] === "paid") return;
    syncQuestRewards({ checkin: true }).then(
      (reply) => reply && claims.publish({ [key]: "paid" }),
      () => claims.publish({ [key]: claims.getSnapshot()[key] ?? "retry" }),
    );
  }, [key, due, online, revision]);
  return null;
}

/** What the check-in of that day earned. */
export function useCheckInReward(day: DayKey, anythingAnswered: boolean): CheckInReward {
  const signedIn = useSignedIn();
  const { online } = useConnectivity();
  const claim = () => claims.getSnapshot()[claimKey(signedIn?.userId, day)];
  const known = useSyncExternalStore(claims.subscribe, claim, claim);
  if (!signedIn) return "guest";
  if (!anythingAnswered) return "none";
  return known ?? (online ? "pending" : "retry");
}
