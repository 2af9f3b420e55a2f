import { StyleSheet, View } from "react-native";
import Animated, { useAnimatedStyle } from "react-native-reanimated";

import type { Rect } from "@/components/dorm/bedRects";
import { Rects } from "@/components/dorm/pixelBed";
import { RevozGold } from "@/ui/tones";
import { useCycle } from "@/ui/useCycle";

const TWINKLE_MS = 1400;
const DIM_GOLD = "rgba(246,210,122,0.55)";
const PALE = "#FFF4D0";

/** `x` is a share of the width and `y` in points; a star twinkles after its delay, the others are dots. */
const MARKS = [
  { x: 0.42, y: 12 },
  { x: 0.5, y: 26, delay: 0 },
  { x: 0.58, y: 8 },
  { x: 0.64, y: 30 },
  { x: 0.36, y: 32, delay: 700 },
];

const DOT: readonly Rect[] = [[0, 0, 1, 1, DIM_GOLD]];
const CROSS: readonly Rect[] = [
  [1, 0, 1, 3, RevozGold.gold],
  [0, 1, 3, 1, RevozGold.gold],
  [1, 1, 1, 1, PALE],
];

export function SkyMarks({ width, unit }: { width: number; unit: number }) {
  return MARKS.map(({ x, y, delay }) => (
    <View key={x} style={[styles.mark, { left: x * width, top: y }]}>
      {delay === undefined ? <Rects rects={DOT} unit={unit} /> : <Star delay={delay} unit={Math.max(2, unit - 1)} />}
    </View>
  ));
}

function Star({ unit, delay }: { unit: number; delay: number }) {
  const dimmed = useCycle(TWINKLE_MS, { delay });
  const twinkle = useAnimatedStyle(() => ({ opacity: 1 - 0.75 * dimmed.get() }));
  return (
    <Animated.View style={[{ width: 3 * unit, height: 3 * unit }, twinkle]}>
      <Rects rects={CROSS} unit={unit} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({ mark: { position: "absolute", pointerEvents: "none" } });
