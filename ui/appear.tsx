import type { ReactNode } from "react";
import type { StyleProp, ViewStyle } from "react-native";
import Animated, { FadeInDown } from "react-native-reanimated";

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
    .damping(18);
  return (
    <Animated.View entering={reduced ? undefined : entrance} style={style}>
      {children}
    </Animated.View>
  );
}
