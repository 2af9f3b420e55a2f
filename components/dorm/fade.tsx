import type { ReactNode } from "react";
import type { StyleProp, ViewStyle } from "react-native";
import Animated, { FadeIn } from "react-native-reanimated";

import { useReducedMotion } from "@/ui/animate";

/** Fades in when it first shows; a new key has it do so again. */
export function Fade({ ms, style, children }: { ms: number; style?: StyleProp<ViewStyle>; children: ReactNode }) {
  const reduced = useReducedMotion();
  return (
    <Animated.View entering={reduced ? undefined : FadeIn.duration(ms)} style={style}>
      {children}
    </Animated.View>
  );
}
