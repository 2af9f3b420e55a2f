import { useFocusEffect } from "expo-router";
import { useCallback, useState } from "react";

import { loadPushPreferences, type PushPreferences } from "@/lib/push/pushPreferences";

/** 23:00, for somebody who hasn't chosen a bedtime. */
export const DEFAULT_BEDTIME = 1_380;

/** Read whenever the screen comes into view; null until then. */
export function useStoredPushPreferences(): PushPreferences | null {
  const [preferences, setPreferences] = useState<PushPreferences | null>(null);
  useFocusEffect(
    useCallback(() => {
      let focused = true;
      loadPushPreferences().then(
        (stored) => {
          if (focused) setPreferences(stored);
        },
        () => undefined,
      );
      return () => {
        focused = false;
      };
    }, []),
  );
  return preferences;
}

/** The bedtime as a minute of the day, or null. */
export function useChosenBedtime(): number | null {
  return useStoredPushPreferences()?.bedtimeMinutes ?? null;
}

export function useStoredBedtime(): number {
  return useChosenBedtime() ?? DEFAULT_BEDTIME;
}
