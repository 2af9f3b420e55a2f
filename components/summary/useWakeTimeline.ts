import { useEffect, useRef, useState } from "react";
import { cancelAnimation, Easing, useSharedValue } from "react-native-reanimated";

import { after, divert, easeOutCubic, spring, timing, useReducedMotion } from "@/ui/animate";
import { useLatestCallback } from "@/ui/useLatestCallback";

type WakeTimelineProps = {
  /** Plays the intro; without it the scene stands at rest from the start. */
  wake: boolean;
  /** How far the gauge fills. */
  ratio: number;
  /** Called once, when a scene with `wake` has woken up. */
  onAwake: () => void;
};

const INTRO = 3400;
const SKIP = 320;

/**
 * The whole wake scene in three numbers: `clock` runs through the sky, the companion and the words, `fill` through the
 * gauge and the score, `sheet` through the entrance of what stands below.
 */
export function useWakeTimeline({ wake, ratio, onAwake }: WakeTimelineProps) {
  const still = useReducedMotion();
  const clock = useSharedValue(wake ? 0 : 1);
  const fill = useSharedValue(0);
  const sheet = useSharedValue(0);
  const [awake, setAwake] = useState(!wake);
  const told = useRef(!wake);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);

  const wakeUp = useLatestCallback(() => {
    clearTimeout(timer.current);
    setAwake(true);
    if (told.current) return;
    told.current = true;
    onAwake();
  });

  const play = useLatestCallback(() => {
    if (!wake) {
      clock.set(1);
      fill.set(still ? ratio : after(250, timing(ratio, 1100, easeOutCubic)));
      sheet.set(still ? timing(1, 300) : after(120, spring(1, { damping: 20, stiffness: 160 })));
    } else if (still) {
      clock.set(timing(1, 700));
      fill.set(after(700, timing(ratio, 0)));
      sheet.set(after(800, timing(1, 300)));
      wakeUp();
    } else {
      clock.set(timing(1, 2600, Easing.linear));
      fill.set(after(2200, timing(ratio, 1500, easeOutCubic)));
      sheet.set(after(INTRO, spring(1, { damping: 20, stiffness: 150 })));
      timer.current = setTimeout(wakeUp, INTRO);
    }
  });

  useEffect(() => {
    play();
    return () => {
      clearTimeout(timer.current);
      cancelAnimation(clock);
    };
  }, [wake, still, clock, play]);

  const skip = () => {
    divert(clock, timing(1, SKIP));
    divert(fill, timing(ratio, SKIP));
    divert(sheet, timing(1, 400));
    wakeUp();
  };
  return { clock, fill, sheet, intro: wake && !awake && !still, skip };
}
