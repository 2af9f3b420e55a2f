import { useSyncExternalStore } from "react";
import { AppState } from "react-native";

import { type DayKey, dayStamp, startOfLocalDay } from "./dayKeys";

function subscribe(listener: () => void): () => void {
  // Phones stop timers in the background; whoever comes back is told then.
  const subscription = AppState.addEventListener("change", listener);
  let timer: ReturnType<typeof setTimeout>;
  const waitForMidnight = () => {
    const now = Date.now();
    timer = setTimeout(
      () => {
        listener();
        waitForMidnight();
      },
      startOfLocalDay(now, 1).getTime() - now,
    );
  };
  waitForMidnight();
  return () => {
    subscription.remove();
    clearTimeout(timer);
  };
}

/** Today. A screen that stays open moves on to the next day at midnight, or when the app comes back. */
export function useToday(): DayKey {
  return useSyncExternalStore(subscribe, () => dayStamp(new Date()));
}
