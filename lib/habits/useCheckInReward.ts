import { useEffect, useRef, useState } from "react";

import { useSignedIn } from "@/lib/account/useSignedIn";
import { syncQuestRewards } from "@/lib/sup/questRewards";

type Claim = "pending" | "paid" | "retry";
export type CheckInReward = Claim | "guest" | "none";

/** Claims the day's SUP, at most once for each opening; the quests screen makes up for a claim that failed. */
export function useCheckInReward(done: boolean, anythingAnswered: boolean): CheckInReward {
  const signedIn = useSignedIn() !== null;
  const [claim, setClaim] = useState<Claim>("pending");
  const started = useRef(false);

  useEffect(() => {
    if (!done || !signedIn || !anythingAnswered || started.current) return;
    started.current = true;
    syncQuestRewards({ checkin: true }).then(
      (reply) => setClaim(reply ? "paid" : "retry"),
      () => setClaim("retry"),
    );
  }, [done, signedIn, anythingAnswered]);

  if (!signedIn) return "guest";
  return anythingAnswered ? claim : "none";
}
