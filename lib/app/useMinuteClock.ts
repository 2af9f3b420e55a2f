import { useFocusEffect } from "expo-router";
import { useCallback, useState } from "react";

import { MINUTE } from "@/lib/time/durations";

import { useConnectivity } from "./connectivity";

/** The time by the minute, while its screen is in front. */
export function useMinuteClock(): Date {
  const { active } = useConnectivity();
  const [now, setNow] = useState(() => new Date());
  useFocusEffect(
    useCallback(() => {
      if (!active) return undefined;
      const tick = () => setNow(new Date());
      const first = setTimeout(tick, 0);
      const timer = setInterval(tick, MINUTE);
      return () => {
        clearTimeout(first);
        clearInterval(timer);
      };
    }, [active]),
  );
  return now;
}
