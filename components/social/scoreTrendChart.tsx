import { useIsFocused } from "expo-router";
import { useEffect, useState } from "react";
import { StyleSheet, View } from "react-native";
import Animated, {
  cancelAnimation,
  Easing,
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
} from "react-native-reanimated";

import { clamp } from "@/lib/numbers/clamp";
import { type Scores, TREND_HEIGHT, type TrendGeometry, trendGeometry } from "@/lib/social/scoreTrend";
import { after, easeOutCubic, timing, useReducedMotion } from "@/ui/animate";
import { type Palette, useThemeStyles } from "@/ui/theme";

const DRAW_MS = 900;
const LINE_DELAY_MS = 450;
const LINE = 2.5;
const DOT = 8;

export function ScoreTrendChart({ scores, accessibilityLabel }: { scores: Scores; accessibilityLabel: string }) {
  const styles = useThemeStyles(createStyles);
  const [width, setWidth] = useState(0);
  const { grown, drawn } = useDrawing();
  const { bars, segments, end } = trendGeometry(width > 0 ? scores : [], width);
  return (
    <View
      accessibilityLabel={accessibilityLabel}
      accessibilityRole="image"
      accessible
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      style={styles.chart}
    >
      {bars.map((bar, place) => (
        <Bar key={place} {...bar} count={bars.length} place={place} progress={grown} />
      ))}
      {segments.map((segment, place) => (
        <Segment key={place} {...segment} count={segments.length} place={place} progress={drawn} />
      ))}
      {end && <EndDot {...end} progress={drawn} />}
    </View>
  );
}

/** On every focus the bars grow, and the line follows them. */
function useDrawing() {
  const focused = useIsFocused();
  const reduced = useReducedMotion();
  const grown = useSharedValue(reduced ? 1 : 0);
  const drawn = useSharedValue(reduced ? 1 : 0);
  useEffect(() => {
    if (!focused) return undefined;
    grown.set(reduced ? 1 : 0);
    drawn.set(reduced ? 1 : 0);
    if (reduced) return undefined;
    grown.set(timing(1, DRAW_MS, easeOutCubic));
    drawn.set(after(LINE_DELAY_MS, timing(1, DRAW_MS, Easing.inOut(Easing.quad))));
    return () => {
      cancelAnimation(grown);
      cancelAnimation(drawn);
    };
  }, [focused, reduced, grown, drawn]);
  return { grown, drawn };
}

type InTurn = { place: number; count: number; progress: SharedValue<number> };

function Bar({ left, width, height, scored, place, count, progress }: TrendGeometry["bars"][number] & InTurn) {
  const styles = useThemeStyles(createStyles);
  const growing = useAnimatedStyle(() => ({
    transform: [{ scaleY: clamp((progress.get() - (place / count) * 0.45) / 0.55, 0, 1) }],
  }));
  const box = { left, width, height, borderRadius: Math.min(4, width / 2) };
  return <Animated.View style={[styles.bar, scored && styles.scored, box, growing]} />;
}

function Segment({ x, y, length, angle, place, count, progress }: TrendGeometry["segments"][number] & InTurn) {
  const styles = useThemeStyles(createStyles);
  const drawing = useAnimatedStyle(() => ({
    transform: [{ rotate: `${angle}rad` }, { scaleX: clamp(progress.get() * count - place, 0, 1) }],
  }));
  // Half a point longer, so that it meets the next without a seam.
  return <Animated.View style={[styles.segment, { left: x, top: y - LINE / 2, width: length + 0.5 }, drawing]} />;
}

function EndDot({ x, y, progress }: { x: number; y: number; progress: SharedValue<number> }) {
  const styles = useThemeStyles(createStyles);
  const arriving = useAnimatedStyle(() => {
    const opacity = clamp((progress.get() - 0.92) / 0.08, 0, 1);
    return { opacity, transform: [{ scale: 0.4 + 0.6 * opacity }] };
  });
  return <Animated.View style={[styles.dot, { left: x - DOT / 2, top: y - DOT / 2 }, arriving]} />;
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    chart: { height: TREND_HEIGHT },
    bar: { position: "absolute", bottom: 0, backgroundColor: palette.lavender, transformOrigin: "center bottom" },
    scored: { backgroundColor: palette.lavenderDeep },
    segment: {
      position: "absolute",
      height: LINE,
      borderRadius: LINE / 2,
      backgroundColor: palette.brand,
      transformOrigin: "left center",
    },
    dot: {
      position: "absolute",
      width: DOT,
      height: DOT,
      borderRadius: DOT / 2,
      borderWidth: 2,
      borderColor: palette.brand,
      backgroundColor: palette.card,
    },
  });
