import { StyleSheet, View } from "react-native";
import Animated, { type DerivedValue, useAnimatedStyle } from "react-native-reanimated";

import { clamp } from "@/lib/numbers/clamp";

import { ringHalves } from "./motionMath";

type ProgressRingProps = {
  progress: DerivedValue<number>;
  /** Diameter. */
  size: number;
  thickness: number;
  color: string;
  /** The colour of the part still to fill; "transparent" for none. */
  track: string;
};

/**
 * A ring that fills clockwise from the top, drawn without a path: two half rings turn into view behind masks, the
 * right one first, and a dot at either end of the arc rounds it off.
 */
export function ProgressRing({ progress, size, thickness, color, track }: ProgressRingProps) {
  const square = { width: size, height: size };
  const circle = { ...square, borderRadius: size / 2, borderWidth: thickness };
  const half = { width: size / 2, height: size };
  const dot = { left: (size - thickness) / 2, width: thickness, height: thickness, borderRadius: thickness / 2 };
  const halfRing = [styles.layer, circle, { borderLeftColor: color, borderBottomColor: color }, styles.halfRing];

  // A half that hasn't turned into view yet is hidden: its edge would show through the mask as a hairline.
  const right = useAnimatedStyle(() => {
    const turn = ringHalves(progress.get()).right;
    return { opacity: turn > 0 ? 1 : 0, transform: [{ rotate: `${45 + turn}deg` }] };
  });
  const left = useAnimatedStyle(() => {
    const turn = ringHalves(progress.get()).left;
    return { opacity: turn > 0 ? 1 : 0, transform: [{ rotate: `${225 + turn}deg` }] };
  });
  const startCap = useAnimatedStyle(() => ({ opacity: progress.get() > 0.004 ? 1 : 0 }));
  const endCap = useAnimatedStyle(() => ({
    opacity: progress.get() > 0.004 ? 1 : 0,
    transform: [{ rotate: `${clamp(progress.get(), 0, 1) * 360}deg` }],
  }));

  return (
    <View aria-hidden style={[styles.ring, square]}>
      <View style={[styles.layer, circle, { borderColor: track }]} />
      <View style={[styles.layer, styles.mask, half, { left: size / 2 }]}>
        <Animated.View style={[halfRing, { left: -size / 2 }, right]} />
      </View>
      <View style={[styles.layer, styles.mask, half]}>
        <Animated.View style={[halfRing, left]} />
      </View>
      <Animated.View style={[styles.layer, dot, { backgroundColor: color }, startCap]} />
      <Animated.View style={[styles.layer, square, endCap]}>
        <View style={[styles.layer, dot, { backgroundColor: color }]} />
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  ring: { pointerEvents: "none" },
  layer: { position: "absolute", top: 0, left: 0 },
  mask: { overflow: "hidden" },
  halfRing: { borderTopColor: "transparent", borderRightColor: "transparent" },
});
