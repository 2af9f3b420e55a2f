import { createContext, type ReactNode, useContext, useEffect } from "react";
import { type StyleProp, StyleSheet, type ViewStyle } from "react-native";
import Animated, {
  cancelAnimation,
  Easing,
  type EasingFunction,
  type EasingFunctionFactory,
  FadeInDown,
  interpolate,
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
} from "react-native-reanimated";

import { after, easeOutCubic, inTurn, spring, timing } from "./animate";
import { type CycleOptions, useCycle } from "./useCycle";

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

/** A cycle that runs for as long as motion is live. */
export function useLoop(duration: number, options: Pick<CycleOptions, "delay" | "reverse"> = {}) {
  return useCycle(duration, { ...options, enabled: useLaunchMotion().live });
}

type OnceOptions = {
  delay?: number;
  easing?: EasingFunction | EasingFunctionFactory;
  /** Shows the end from the start, as reduced motion does. */
  settled?: boolean;
};

/** Runs from 0 to 1 once, when it first shows. */
export function useOnce(duration: number, { delay = 0, easing = easeOutCubic, settled = false }: OnceOptions = {}) {
  const reduce = useLaunchMotion().reduce || settled;
  const value = useSharedValue(reduce ? 1 : 0);
  useEffect(() => {
    value.set(reduce ? 1 : after(delay, timing(1, duration, easing)));
    return () => cancelAnimation(value);
  }, [duration, delay, easing, reduce, value]);
  return value;
}

const easeOutQuad = Easing.out(Easing.quad);

const JELLY = {
  steps: [187, 150, 150, 150, 113],
  across: [1.14, 0.9, 1.05, 0.98, 1],
  up: [0.84, 1.12, 0.96, 1.02, 1],
} as const;

const HOP = {
  steps: [135, 270, 225, 135, 135],
  across: [1.12, 0.92, 1.1, 0.97, 1],
  up: [0.86, 1.1, 0.9, 1.03, 1],
  leap: [0, -46, 0, 0, 0],
} as const;

/** Squash and stretch, anchored at the bottom: a wobble in place, or a hop. */
export function useSquish() {
  const { reduce } = useLaunchMotion();
  const across = useSharedValue(1);
  const up = useSharedValue(1);
  const leap = useSharedValue(0);
  const run = (value: SharedValue<number>, targets: readonly number[], steps: readonly number[]) => {
    if (!reduce) value.set(inTurn(...targets.map((to, index) => timing(to, steps[index] ?? 0, easeOutQuad))));
  };
  const style = useAnimatedStyle(() => ({
    transform: [{ translateY: leap.get() }, { scaleX: across.get() }, { scaleY: up.get() }],
  }));
  return {
    jelly() {
      run(across, JELLY.across, JELLY.steps);
      run(up, JELLY.up, JELLY.steps);
    },
    hop() {
      run(leap, HOP.leap, HOP.steps);
      run(across, HOP.across, HOP.steps);
      run(up, HOP.up, HOP.steps);
    },
    style: [styles.onItsFeet, style],
  };
}

/** Rocks from side to side once in `period`. */
export function useSway(period: number) {
  const swing = useLoop(period / 2);
  const style = useAnimatedStyle(() => ({ transform: [{ rotate: `${-2.2 + 4.4 * swing.get()}deg` }] }));
  return [styles.swaying, style];
}

export function useBreathe(period: number) {
  const breath = useLoop(period / 2);
  return useAnimatedStyle(() => ({
    transform: [{ translateY: -3 * breath.get() }, { scale: 1 + 0.045 * breath.get() }],
  }));
}

/** Leans toward the finger. */
export function useLean() {
  const { px } = useLaunchMotion();
  const style = useAnimatedStyle(() => ({
    transform: [{ translateX: 8 * px.get() }, { rotate: `${5 * px.get()}deg` }],
  }));
  return [styles.leaning, style];
}

// On the web the easing has to be a cubic Bézier.
const easeOut = Easing.bezier(0.33, 1, 0.68, 1);

type EntranceProps = { children: ReactNode; delay?: number; style?: StyleProp<ViewStyle> };

/** Rises into place once, when it first shows. */
export function Reveal({ children, delay = 0, style }: EntranceProps) {
  const { reduce } = useLaunchMotion();
  const entrance = reduce ? undefined : FadeInDown.delay(delay).duration(800).easing(easeOut);
  return (
    <Animated.View entering={entrance} style={style}>
      {children}
    </Animated.View>
  );
}

const POP = { damping: 11, stiffness: 220 };

/** Springs up from nothing once, when it first shows. */
export function Pop({ children, delay = 0, style, damping = POP.damping }: EntranceProps & { damping?: number }) {
  const { reduce } = useLaunchMotion();
  const scale = useSharedValue(reduce ? 1 : 0);
  useEffect(() => {
    scale.set(reduce ? 1 : after(delay, spring(1, { ...POP, damping })));
    return () => cancelAnimation(scale);
  }, [reduce, delay, damping, scale]);
  const grown = useAnimatedStyle(() => ({ transform: [{ scale: scale.get() }] }));
  return <Animated.View style={[style, grown]}>{children}</Animated.View>;
}

type ZzzProps = { left: `${number}%`; top: `${number}%`; size: number; delay?: number };

/** One "z" that floats up from a sleeper, in a loop. */
export function Zzz({ left, top, size, delay = 0 }: ZzzProps) {
  const rise = useLoop(2400, { delay, reverse: false });
  const floating = useAnimatedStyle(() => {
    const p = rise.get();
    return {
      opacity: interpolate(p, [0, 0.25, 1], [0, 0.9, 0]),
      transform: [{ translateX: 18 * p }, { translateY: -60 * p }, { scale: 0.6 + 0.5 * p }],
    };
  });
  return (
    <Animated.Text
      aria-hidden
      allowFontScaling={false}
      style={[styles.letter, { left, top, fontSize: size, lineHeight: size + 4 }, floating]}
    >
      z
    </Animated.Text>
  );
}

const styles = StyleSheet.create({
  onItsFeet: { transformOrigin: "50% 100%" },
  swaying: { transformOrigin: "50% 92%" },
  leaning: { transformOrigin: "50% 90%" },
  letter: { position: "absolute", fontWeight: "900", color: LaunchColor.accent, pointerEvents: "none" },
});
