import { useEffect, useRef } from "react";
import { cancelAnimation, Easing, type SharedValue, useSharedValue } from "react-native-reanimated";

import {
  clockProgress,
  clockRemaining,
  type LaunchClock,
  pauseClock,
  resumeClock,
  startClock,
} from "@/lib/launch/launchStory";
import { timing, useReducedMotion } from "@/ui/animate";
import { useLatestCallback } from "@/ui/useLatestCallback";

/**
 * Ends a beat once its time has run, however often it was paused. Returns the progress in beats as one
 * growing number, so that nothing has to be reset between beats.
 */
export function useBeatClock(beat: number, paused: boolean, onEnd: () => void): SharedValue<number> {
  const reduce = useReducedMotion();
  const told = useSharedValue(0);
  const clock = useRef<LaunchClock | null>(null);
  const end = useLatestCallback(onEnd);

  useEffect(() => {
    const now = Date.now();
    const held = clock.current?.beat === beat ? clock.current : startClock(beat, now);
    clock.current = paused ? pauseClock(held, now) : resumeClock(held, now);
    told.set(beat + (reduce ? 0 : clockProgress(clock.current, now)));
    const remaining = clockRemaining(clock.current, now);
    if (paused || remaining === null) return undefined;

    if (!reduce) told.set(timing(beat + 1, remaining, Easing.linear));
    const timer = setTimeout(end, remaining);
    return () => {
      clearTimeout(timer);
      cancelAnimation(told);
    };
  }, [beat, paused, reduce, told, end]);
  return told;
}
