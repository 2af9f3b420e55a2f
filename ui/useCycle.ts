import { useEffect } from "react";
import { cancelAnimation, Easing, type SharedValue, useSharedValue } from "react-native-reanimated";

import { after, endless, timing } from "./animate";
import { useMayLoop } from "./useInFront";

type CycleOptions = {
  delay?: number;
  /** Swings back to 0 with eased ends; otherwise it runs evenly and starts over. */
  reverse?: boolean;
  enabled?: boolean;
};

/** Goes from 0 to 1 in `duration` milliseconds, again and again; rests at 0 while it may not loop. */
export function useCycle(duration: number, options: CycleOptions = {}): SharedValue<number> {
  const { delay = 0, reverse = true, enabled = true } = options;
  const running = useMayLoop() && enabled;
  const value = useSharedValue(0);
  useEffect(() => {
    value.set(0);
    if (!running) return undefined;
    const easing = reverse ? Easing.inOut(Easing.sin) : Easing.linear;
    value.set(after(delay, endless(timing(1, duration, easing), reverse)));
    return () => cancelAnimation(value);
  }, [value, running, duration, delay, reverse]);
  return value;
}
