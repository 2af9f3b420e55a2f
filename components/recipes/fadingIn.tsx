import type { ViewProps } from "react-native";
import Animated, { FadeIn } from "react-native-reanimated";

import { useReducedMotion } from "@/ui/animate";

export function FadingIn({ duration, ...view }: ViewProps & { duration: number }) {
  return <Animated.View {...view} entering={useReducedMotion() ? undefined : FadeIn.duration(duration)} />;
}
