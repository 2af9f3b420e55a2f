import { useCallback, useLayoutEffect, useRef } from "react";

/** Tells, after a wait, whether the component that waited is still there. */
export function useStillShown(): () => boolean {
  const shown = useRef(false);
  useLayoutEffect(() => {
    shown.current = true;
    return () => {
      shown.current = false;
    };
  }, []);
  return useCallback(() => shown.current, []);
}
