import { useFocusEffect } from "expo-router";
import { useCallback, useState } from "react";

import { loadPushPreferences } from "@/lib/push/pushPreferences";

/** 23:00, for somebody who hasn't chosen a bedtime. */
export const DEFAULT_BEDTIME = 1_380;

/** The bedtime as a minute of the day, read whenever the screen comes into view. */
export function useStoredBedtime(): number {
  const [bedtime, setBedtime] = useState(DEFAULT_BEDTIME);
  useFocusEffect(
    useCallback(() => {
      let focused = true;
      loadPushPreferences().then(
        ({ bedtimeMinutes }) => {
          if (focused && bedtimeMinutes !== null) setBedtime(bedtimeMinutes);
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
