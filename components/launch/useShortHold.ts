import { useEffect, useRef } from "react";

import { useLatestCallback } from "@/ui/useLatestCallback";

/** Long enough to fill an empty hold and to feel it. */
const HOLD_MS = 2200;

/** Turns a click into a short hold, for screen readers. */
export function useShortHold(onHold: (started: boolean) => void): () => void {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const hold = useLatestCallback(onHold);
  useEffect(() => () => clearTimeout(timer.current), []);
  return () => {
    clearTimeout(timer.current);
    hold(true);
    timer.current = setTimeout(() => hold(false), HOLD_MS);
  };
}
