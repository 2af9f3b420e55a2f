import { useIsFocused } from "expo-router";
import { useEffect, useEffectEvent } from "react";

/** Closes what lies over a screen once another screen stands there, as when a night begins by itself. */
export function useCloseWithScreen(visible: boolean, close: () => void): void {
  const focused = useIsFocused();
  const onLeave = useEffectEvent(close);
  useEffect(() => {
    if (visible && !focused) onLeave();
  }, [visible, focused]);
}
