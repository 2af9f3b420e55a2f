import { useIsFocused } from "expo-router";
import { useEffect, useState } from "react";

import { useApp } from "@/lib/night/app";
import { createDeviceRecord } from "@/lib/store/deviceRecord";

const HOME_COACH_KEY = "zevivu.home-coach.v1";

const coachSeen = createDeviceRecord<boolean>({
  key: HOME_COACH_KEY,
  parse: (text) => text === "done",
  stringify: () => "done",
  empty: false,
  keepUnsaved: true,
});

const homeCoachSeen = () => coachSeen.load().catch(() => true);
const markHomeCoachSeen = () => void coachSeen.update(() => true).catch(() => undefined);

/**
 * The tour runs once on a device. It counts as seen from its start, so one that is broken off stays away.
 * While something covers home, it waits, also halfway.
 */
export function useCoach(covered: boolean) {
  const focused = useIsFocused();
  const { ready, buddyId, busy, isRecording } = useApp();
  const [state, setState] = useState<"pending" | "show" | "done">("pending");
  const asks = state === "pending" && focused && ready && Boolean(buddyId) && !busy && !isRecording && !covered;

  useEffect(() => {
    if (!asks) return undefined;
    let current = true;
    void homeCoachSeen().then((seen) => {
      if (!current) return;
      if (!seen) markHomeCoachSeen();
      setState(seen ? "done" : "show");
    });
    return () => {
      current = false;
    };
  }, [asks]);

  return { active: state === "show" && focused && !covered, done: state === "done", finish: () => setState("done") };
}
