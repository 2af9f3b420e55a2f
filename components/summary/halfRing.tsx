import { StyleSheet, View } from "react-native";
import Animated, { type SharedValue, useAnimatedStyle } from "react-native-reanimated";

import { halfRingTurn } from "@/ui/motionMath";

type HalfRingProps = {
  progress: SharedValue<number>;
  /** Diameter. */
  size: number;
  thickness: number;
  color: string;
  /** The colour of the part still to fill. */
  track: string;
};

/**
 * The upper half of a ring, filling from left to right, drawn without a path: a coloured half turns into view over the
 * edge of its box, and a dot rounds off its leading end.
 */
export function HalfRing({ progress, size, thickness, color, track }: HalfRingProps) {
  const square = { width: size, height: size };
  const ring = [styles.layer, square, { borderRadius: size / 2, borderWidth: thickness }];
  const dot = { top: (size - thickness) / 2, width: thickness, height: thickness, borderRadius: thickness / 2 };

  const fill = useAnimatedStyle(() => ({ transform: [{ rotate: `${halfRingTurn(progress.get())}deg` }] }));
  const cap = useAnimatedStyle(() => ({
    opacity: progress.get() > 0.004 ? 1 : 0,
    transform: [{ rotate: `${halfRingTurn(progress.get()) + 45}deg` }],
  }));

  return (
    <View aria-hidden style={[styles.box, { width: size, height: size / 2 }]}>
      <View style={[ring, { borderColor: track }]} />
      <Animated.View style={[ring, styles.half, { borderLeftColor: color, borderBottomColor: color }, fill]} />
      <Animated.View style={[styles.layer, square, cap]}>
        <View style={[styles.layer, dot, { backgroundColor: color }]} />
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { overflow: "hidden", pointerEvents: "none" },
  layer: { position: "absolute", left: 0, top: 0 },
  half: { borderTopColor: "transparent", borderRightColor: "transparent" },
});
