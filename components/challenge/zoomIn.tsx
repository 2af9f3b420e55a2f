import { type ReactNode, useEffect, useState } from "react";
import Animated, { useAnimatedStyle, useSharedValue } from "react-native-reanimated";

import { after, spring, useReducedMotion } from "@/ui/animate";

/** Springs up from nothing, once. The library's own entrances have no springs in a browser. */
export function ZoomIn({ delay, damping, children }: { delay: number; damping: number; children: ReactNode }) {
  const reduced = useReducedMotion();
  const [entrance] = useState(() => (reduced ? null : { delay, damping }));
  const scale = useSharedValue(entrance ? 0 : 1);
  useEffect(() => {
    if (entrance) scale.set(after(entrance.delay, spring(1, { damping: entrance.damping, stiffness: 100 })));
  }, [entrance, scale]);
  const zoom = useAnimatedStyle(() => ({ transform: [{ scale: scale.get() }] }));
  return <Animated.View style={zoom}>{children}</Animated.View>;
}
