import { useFocusEffect } from "expo-router";
import { useCallback, useState } from "react";

import { MINUTE } from "./durations";

/** The present, read again when its screen comes to the front and each minute while it stays there. */
export function useMinuteClock(): Date {
  const [now, setNow] = useState(() => new Date());
  useFocusEffect(
    useCallback(() => {
      const tick = () => setNow(new Date());
      tick();
      const timer = setInterval(tick, MINUTE);
      return () => clearInterval(timer);
    }, []),
  );
  return now;
}
