import type { ReactNode } from "react";
import type { StyleProp, ViewStyle } from "react-native";
import Animated, { Easing, FadeInDown, ReduceMotion } from "react-native-reanimated";

import { useReducedMotion } from "./animate";

type AppearProps = {
  children?: ReactNode;
  /** Its place in the list or on the page: each comes in a little after the one before. */
  index?: number;
  style?: StyleProp<ViewStyle>;
};

/** Fades its content in from a little below, once. */
export function Appear({ children, index = 0, style }: AppearProps) {
  const reduced = useReducedMotion();
  const entrance = FadeInDown.delay(Math.min(index, 8) * 60)
    .springify()
    // The library's own mass and stiffness would have it swing for seconds.
    .mass(1)
    .stiffness(100)
    .damping(18)
    // Browsers have no springs here.
    .easing(Easing.bezier(0.33, 1, 0.68, 1))
    .reduceMotion(ReduceMotion.Never);
  return (
    <Animated.View entering={reduced ? undefined : entrance} style={style}>
      {children}
    </Animated.View>
  );
}
