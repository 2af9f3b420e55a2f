import { useMemo } from "react";
import { StyleSheet, Text, View } from "react-native";
import Animated, { Easing, type SharedValue, useAnimatedStyle } from "react-native-reanimated";

import { useI18n } from "@/i18n/language";
import { spokenSentences } from "@/i18n/sentences";
import {
  HYPNOGRAM,
  HYPNOGRAM_BOX,
  HYPNOGRAM_PINS,
  pointAlong,
  segmentDrawn,
  TRACE_TIMING,
  type TraceSegment,
  traceSegments,
} from "@/lib/launch/sampleNight";
import { LaunchColor, Pop, useOnce } from "@/ui/motionKit";
import { Type } from "@/ui/type";

import { useBeatWidth } from "./useBeatWidth";

const TRACK = 10;
const TRACE = 3;
const ORB = 12;
const PIN_WIDTH = 100;
/** From a pin's top to the point it marks. */
const PIN_HEIGHT = 34;

/** Under the trace, by where they stand in the chart's box. */
const CLOCKS = [
  { x: 16, minutes: 23 * 60 + 30 },
  { x: 152, minutes: 3 * 60 },
  { x: 288, minutes: 7 * 60 + 10 },
] as const;

const steady = Easing.bezier(0.45, 0, 0.2, 1);

/** The sample night as a line that draws itself, with an orb on its tip and a pin wherever something happened. */
export function NightChart() {
  const { t, clockAtMinutes } = useI18n();
  const stretch = useBeatWidth() / HYPNOGRAM_BOX.width;
  const segments = useMemo(() => traceSegments(HYPNOGRAM.map(([x, y]) => [x * stretch, y] as const)), [stretch]);
  const trace = useOnce(TRACE_TIMING.duration, { delay: TRACE_TIMING.delay, easing: steady });
  return (
    <View
      accessible
      accessibilityRole="image"
      accessibilityLabel={spokenSentences([t("lfxSampleTag"), t("lfxNightA11y")])}
      style={styles.chart}
    >
      {segments.map((segment, index) => (
        <View key={index} style={[styles.track, trackPlace(segment)]} />
      ))}
      {segments.map((segment, index) => (
        <Stroke key={index} segment={segment} trace={trace} />
      ))}
      <Orb segments={segments} trace={trace} />
      {CLOCKS.map(({ x, minutes }) => (
        <Text key={x} style={[styles.clock, { left: x * stretch }]}>
          {clockAtMinutes(minutes)}
        </Text>
      ))}
      {HYPNOGRAM_PINS.map(({ label, x, y, delay }) => (
        <Pop key={label} delay={delay} style={[styles.pin, { left: x * stretch - PIN_WIDTH / 2, top: y - PIN_HEIGHT }]}>
          <View style={styles.flag}>
            <Text numberOfLines={1} style={styles.flagText}>
              {t(label)}
            </Text>
          </View>
          <View style={styles.halo}>
            <View style={styles.dot} />
          </View>
        </Pop>
      ))}
    </View>
  );
}

/** Where a stroke with round ends lies once `grown` points of it are drawn from its start. */
function strokePlace({ x1, y1, x2, y2 }: TraceSegment, stroke: number, grown: number) {
  "worklet";
  const half = stroke / 2;
  return {
    left: (x2 < x1 ? x1 - grown : x1) - half,
    top: (y2 < y1 ? y1 - grown : y1) - half,
    width: (y1 === y2 ? grown : 0) + stroke,
    height: (y1 === y2 ? 0 : grown) + stroke,
  };
}

function segmentLength({ x1, y1, x2, y2 }: TraceSegment): number {
  "worklet";
  return Math.abs(x2 - x1) + Math.abs(y2 - y1);
}

const trackPlace = (segment: TraceSegment) => strokePlace(segment, TRACK, segmentLength(segment));

type StrokeProps = { segment: TraceSegment; trace: SharedValue<number> };

/** One piece of the trace; it shows once the trace has come to it. */
function Stroke({ segment, trace }: StrokeProps) {
  const drawn = useAnimatedStyle(() => {
    const share = segmentDrawn(segment, trace.get());
    return { opacity: share > 0 ? 1 : 0, ...strokePlace(segment, TRACE, share * segmentLength(segment)) };
  });
  return <Animated.View style={[styles.trace, drawn]} />;
}

function Orb({ segments, trace }: { segments: readonly TraceSegment[]; trace: SharedValue<number> }) {
  const riding = useAnimatedStyle(() => {
    const { x, y } = pointAlong(segments, trace.get());
    return {
      opacity: trace.get() > 0 ? 1 : 0,
      transform: [{ translateX: x - ORB / 2 }, { translateY: y - ORB / 2 }],
    };
  });
  return <Animated.View style={[styles.orb, riding]} />;
}

const styles = StyleSheet.create({
  chart: { height: HYPNOGRAM_BOX.height, borderRadius: 24, overflow: "hidden", backgroundColor: LaunchColor.card },
  track: { position: "absolute", borderRadius: TRACK / 2, backgroundColor: LaunchColor.line },
  trace: { position: "absolute", borderRadius: TRACE / 2, backgroundColor: LaunchColor.accent },
  orb: {
    position: "absolute",
    left: 0,
    top: 0,
    width: ORB,
    height: ORB,
    borderRadius: ORB / 2,
    backgroundColor: LaunchColor.gold,
    boxShadow: "0 0 14px 2px rgba(246,210,122,0.55)",
  },
  clock: { ...Type.tiny, position: "absolute", bottom: 8, color: LaunchColor.muted },
  pin: { position: "absolute", width: PIN_WIDTH, alignItems: "center", gap: 5 },
  flag: {
    maxWidth: "100%",
    paddingHorizontal: 8,
    paddingVertical: 2,
    borderRadius: 10,
    backgroundColor: LaunchColor.gold,
  },
  flagText: { ...Type.microStrong, color: LaunchColor.onGold },
  halo: {
    width: 19,
    height: 19,
    borderRadius: 9.5,
    alignItems: "center",
    justifyContent: "center",
    backgroundColor: "rgba(246,210,122,0.16)",
  },
  dot: { width: 9, height: 9, borderRadius: 4.5, backgroundColor: LaunchColor.gold },
});
