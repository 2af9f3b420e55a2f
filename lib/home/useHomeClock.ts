import { useFocusEffect } from "expo-router";
import { useCallback, useState } from "react";

import { useConnectivity } from "@/lib/app/connectivity";
import { MINUTE } from "@/lib/time/durations";

/** The time by the minute, while home is in front. */
export function useHomeClock(): Date {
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
