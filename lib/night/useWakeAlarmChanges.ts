import { useEffect, useReducer } from "react";

import { addWakeAlarmListener } from "./sleepEngine";

/** Counts how often a wake alarm has begun to ring or was over. `changed` counts on, for who has to look again. */
export function useWakeAlarmChanges() {
  const [changes, changed] = useReducer((count: number) => count + 1, 0);
  useEffect(() => {
    const following = addWakeAlarmListener(changed);
    return () => following.remove();
  }, []);
  return { changes, changed };
}
