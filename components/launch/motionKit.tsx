import { createContext, type ReactNode, useContext, useEffect } from "react";
import type { StyleProp, ViewStyle } from "react-native";
import Animated, { cancelAnimation, Easing, FadeInDown, type SharedValue, useSharedValue } from "react-native-reanimated";

import { after, endless, timing } from "@/ui/animate";

/** The night in which the launch story and the sign-in are set. */
export const LaunchColor = {
  page: "#1B1429",
  deep: "#0D0916",
  card: "#2D2144",
  line: "#3B2B58",
  ink: "#F0EDF5",
  muted: "#C1BACB",
  accent: "#C9B6DA",
  gold: "#F6D27A",
  onGold: "#2A1A00",
} as const;

/** The side margin of every page in that night. */
export const LAUNCH_GUTTER = 28;

export type LaunchMotion = {
  /** The app and the screen are in front, and motion is welcome. */
  live: boolean;
  /** The device asks for reduced motion. */
  reduce: boolean;
  /** Where the finger is, from -1 to 1; 0 at rest. */
  px: SharedValue<number>;
  py: SharedValue<number>;
};

const MotionContext = createContext<LaunchMotion | null>(null);

export const LaunchMotionProvider = MotionContext.Provider;

export function useLaunchMotion(): LaunchMotion {
  const motion = useContext(MotionContext);
  if (!motion) throw new Error("useLaunchMotion must be used inside the launch screen");
  return motion;
}

type LoopOptions = { delay?: number; reverse?: boolean; linear?: boolean };

/** Runs from 0 to 1 and back for as long as motion is live, and rests at 0 otherwise. */
export function useLoop(duration: number, { delay = 0, reverse = true, linear = false }: LoopOptions = {}) {
  const { live } = useLaunchMotion();
  const value = useSharedValue(0);
  useEffect(() => {
    if (!live) {
      value.set(timing(0, 300));
      return undefined;
    }
    value.set(0);
    const rise = timing(1, duration, linear ? Easing.linear : Easing.inOut(Easing.sin));
    value.set(after(delay, endless(rise, reverse)));
    return () => cancelAnimation(value);
  }, [live, duration, delay, reverse, linear, value]);
  return value;
}

// The browser needs the curve's own four numbers.
const easeOut = Easing.bezier(0.33, 1, 0.68, 1);

type RevealProps = { children: ReactNode; delay?: number; style?: StyleProp<ViewStyle> };

/** Rises into place once, when it first shows. */
export function Reveal({ children, delay = 0, style }: RevealProps) {
  const { reduce } = useLaunchMotion();
  const entrance = reduce ? undefined : FadeInDown.delay(delay).duration(800).easing(easeOut);
  return (
    <Animated.View entering={entrance} style={style}>
      {children}
    </Animated.View>
  );
}
