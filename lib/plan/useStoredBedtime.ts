import { useFocusLoad } from "@/lib/app/useFocusLoad";
import { loadPushPreferences, type PushPreferences } from "@/lib/push/pushPreferences";

/** 23:00, for somebody who hasn't chosen a bedtime. */
export const DEFAULT_BEDTIME = 1_380;

/** Read whenever the screen comes into view; null until then. */
export function useStoredPushPreferences(): PushPreferences | null {
  return useFocusLoad(loadPushPreferences, null);
}

/** The bedtime as a minute of the day, or null. */
export function useChosenBedtime(): number | null {
  return useStoredPushPreferences()?.bedtimeMinutes ?? null;
}

export function useStoredBedtime(): number {
  return useChosenBedtime() ?? DEFAULT_BEDTIME;
}
