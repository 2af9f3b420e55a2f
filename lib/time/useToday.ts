import { useSyncExternalStore } from "react";
import { AppState } from "react-native";

import { type DayKey, dayStamp } from "./dayKeys";

function subscribe(listener: () => void): () => void {
  const subscription = AppState.addEventListener("change", listener);
  return () => subscription.remove();
}

/** Today, looked up anew at every render and whenever the app comes back. */
export function useToday(): DayKey {
  return useSyncExternalStore(subscribe, () => dayStamp(new Date()));
}
