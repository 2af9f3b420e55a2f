import { useFocusEffect } from "expo-router";
import { useCallback, useState } from "react";

import { loadPushPreferences } from "@/lib/push/pushPreferences";

/** 23:00, for somebody who hasn't chosen a bedtime. */
export const DEFAULT_BEDTIME = 1_380;

/** The bedtime as a minute of the day, or null; read whenever the screen comes into view. */
export function useChosenBedtime(): number | null {
  const [bedtime, setBedtime] = useState<number | null>(null);
  useFocusEffect(
    useCallback(() => {
      let focused = true;
      loadPushPreferences().then(
        ({ bedtimeMinutes }) => {
          if (focused) setBedtime(bedtimeMinutes);
        },
        () => undefined,
      );
      return () => {
        focused = false;
      };
    }, []),
  );
  return bedtime;
}

export function useStoredBedtime(): number {
  return useChosenBedtime() ?? DEFAULT_BEDTIME;
}
