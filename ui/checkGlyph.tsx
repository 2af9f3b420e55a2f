import { StyleSheet, View } from "react-native";
import Animated, { type DerivedValue, useAnimatedStyle } from "react-native-reanimated";

import { CHECK_SPLIT, checkGeometry, type Point, segment } from "./motionMath";

type CheckGlyphProps = {
  size: number;
  color: string;
  /** From nothing at 0 to the whole mark at 1. */
  progress: DerivedValue<number>;
};

/** A check mark that draws itself. It lies over what its container shows and takes no room there. */
export function CheckGlyph({ size, color, progress }: CheckGlyphProps) {
  const { a, b, c, stroke } = checkGeometry(size);
  const look = { color, stroke, progress };
  return (
    <View style={[styles.glyph, { width: size, height: size }]}>
      <Arm {...look} from={a} to={b} start={0} end={CHECK_SPLIT} />
      <Arm {...look} from={b} to={c} start={CHECK_SPLIT} end={1} />
    </View>
  );
}

type ArmProps = {
  from: Point;
  to: Point;
  /** The window of the progress over which the arm grows. */
  start: number;
  end: number;
  color: string;
  stroke: number;
  progress: DerivedValue<number>;
};

function Arm({ from, to, start, end, color, stroke, progress }: ArmProps) {
  const length = Math.hypot(to.x - from.x, to.y - from.y);
  const angle = (Math.atan2(to.y - from.y, to.x - from.x) * 180) / Math.PI;
  const half = stroke / 2;
  const growth = useAnimatedStyle(() => {
    const share = segment(progress.get(), start, end);
    return { width: stroke + length * share, opacity: share > 0 ? 1 : 0 };
  });
  const place = {
    height: stroke,
    borderRadius: half,
    backgroundColor: color,
    // The arm turns about the middle of its rounded start. Moved by its layout, it would be rounded to whole pixels,
    // and the arms of a small mark would miss each other.
    transformOrigin: [half, half, 0],
    transform: [{ translateX: from.x - half }, { translateY: from.y - half }, { rotate: `${angle}deg` }],
  };
  return <Animated.View style={[styles.arm, place, growth]} />;
}

const styles = StyleSheet.create({
  glyph: { position: "absolute", pointerEvents: "none" },
  arm: { position: "absolute", top: 0, left: 0 },
});
