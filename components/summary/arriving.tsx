import type { ReactNode } from "react";
import type { StyleProp, ViewStyle } from "react-native";
import Animated, { type SharedValue, useAnimatedStyle } from "react-native-reanimated";

import { useReducedMotion } from "@/ui/animate";
import { easeOut, segment } from "@/ui/motionMath";

type ArrivingProps = {
  /** Runs from 0 to 1 through the whole scene. */
  clock: SharedValue<number>;
  /** The range of the clock in which this piece animates in. */
  from: number;
  to: number;
  /** Before it comes, and once it is there. */
  opacity?: readonly [number, number];
  /** Where it comes from, seen from its place; reduced motion leaves it in place. */
  x?: number;
  y?: number;
  scale?: number;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** A piece of a scene that fades and moves into place. */
export function Arriving({
  clock,
  from,
  to,
  opacity: [faint, full] = [0, 1],
  x = 0,
  y = 0,
  scale = 1,
  style,
  children,
}: ArrivingProps) {
  const still = useReducedMotion();
  const arriving = useAnimatedStyle(() => {
    const arrived = easeOut(segment(clock.get(), from, to));
    const away = still ? 0 : 1 - arrived;
    return {
      opacity: faint + (full - faint) * arrived,
      transform: [{ translateX: x * away }, { translateY: y * away }, { scale: 1 + (scale - 1) * away }],
    };
  });
  return <Animated.View style={[style, arriving]}>{children}</Animated.View>;
}
