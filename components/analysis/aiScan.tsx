import { useEffect, useState } from "react";
import { StyleSheet, Text, View } from "react-native";
import Animated, { Easing, useAnimatedStyle } from "react-native-reanimated";

import { type TextKey, useI18n } from "@/i18n/language";
import type { BuddyId } from "@/lib/night/types";
import { useReducedMotion } from "@/ui/animate";
import { BuddyDisc } from "@/ui/chat";
import { Type } from "@/ui/type";
import { useCycle } from "@/ui/useCycle";

import { GOOD_COLOR, ReportColor, WATCH_COLOR } from "./reportTone";

const SCAN_STEPS: readonly TextKey[] = ["rpxAiStepRead", "rpxAiStepCompare", "rpxAiStepWrite"];
const SCAN_STEP_MS = 750;
const GLINT_WIDTH = 36;
const STRIP_HEIGHT = 46;

/** For a scan with too few values of its own. */
export const FLAT_BARS: readonly number[] = [0.35, 0.5, 0.42, 0.6, 0.38, 0.55, 0.3, 0.47, 0.4, 0.52, 0.36, 0.44];

type AiScanProps = {
  buddyId: BuddyId;
  /** From 0 to 1. */
  bars: readonly number[];
  /** How many nights are looked at. */
  basis: number;
  /** Called once, when the last step is over; keep it stable between renders. */
  onDone: (done: true) => void;
  steps?: readonly TextKey[];
};

/** The scan animation that plays before the companion's findings show. */
export function AiScan({ buddyId, bars, basis, onDone, steps = SCAN_STEPS }: AiScanProps) {
  const { t } = useI18n();
  const reduced = useReducedMotion();
  const [current, setCurrent] = useState(0);

  useEffect(() => {
    if (reduced) {
      onDone(true);
      return undefined;
    }
    const timers = steps.map((_, step) =>
      setTimeout(() => (step < steps.length - 1 ? setCurrent(step + 1) : onDone(true)), (step + 1) * SCAN_STEP_MS),
    );
    return () => timers.forEach(clearTimeout);
  }, [steps, onDone, reduced]);

  const lines = steps.map((step) => t(step, { value0: basis, count: basis }));
  return (
    <View
      accessible
      accessibilityRole="image"
      accessibilityLabel={lines[current]}
      accessibilityLiveRegion="polite"
      style={styles.scan}
    >
      <View style={styles.head}>
        <PulsingBuddy id={buddyId} />
        <SweptBars bars={bars} />
      </View>
      <View style={styles.steps}>
        {lines.map((line, step) => {
          const done = step < current;
          return (
            <View key={line} style={styles.step}>
              <View style={[styles.mark, done ? styles.markDone : step === current && styles.markCurrent]}>
                {done ? <Text style={styles.check}>✓</Text> : null}
              </View>
              <Text style={[styles.line, step > current && styles.lineLater]}>{line}</Text>
            </View>
          );
        })}
      </View>
    </View>
  );
}

const outQuad = Easing.out(Easing.quad);
const inOutQuad = Easing.inOut(Easing.quad);

function PulsingBuddy({ id }: { id: BuddyId }) {
  const pulse = useCycle(1100, { reverse: false, easing: outQuad });
  const halo = useAnimatedStyle(() => ({
    opacity: 0.55 * (1 - pulse.get()),
    transform: [{ scale: 1 + 0.6 * pulse.get() }],
  }));
  return (
    <View>
      <Animated.View style={[StyleSheet.absoluteFill, styles.halo, halo]} />
      <BuddyDisc color={ReportColor.lavender} id={id} size={46} />
    </View>
  );
}

function SweptBars({ bars }: { bars: readonly number[] }) {
  const [width, setWidth] = useState(0);
  const sweep = useCycle(1200, { easing: inOutQuad });
  const glint = useAnimatedStyle(() => ({
    transform: [{ translateX: sweep.get() * Math.max(0, width - GLINT_WIDTH) }],
  }));
  return (
    <View onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)} style={styles.strip}>
      {bars.map((value, place) => (
        <View key={place} style={[styles.bar, { height: `${Math.round(20 + value * 80)}%` }]} />
      ))}
      <Animated.View style={[styles.glint, glint]} />
    </View>
  );
}

const styles = StyleSheet.create({
  scan: { gap: 16 },
  head: { flexDirection: "row", alignItems: "center", gap: 14 },
  halo: { borderRadius: 23, backgroundColor: ReportColor.accent },
  strip: { flex: 1, flexDirection: "row", alignItems: "flex-end", gap: 3, height: STRIP_HEIGHT, overflow: "hidden" },
  bar: { flex: 1, borderRadius: 3, backgroundColor: "rgba(201,182,218,0.45)" },
  glint: {
    position: "absolute",
    top: 0,
    bottom: 0,
    left: 0,
    width: GLINT_WIDTH,
    borderRadius: 8,
    backgroundColor: "rgba(255,255,255,0.16)",
  },
  steps: { gap: 10 },
  step: { flexDirection: "row", alignItems: "center", gap: 10 },
  mark: {
    alignItems: "center",
    justifyContent: "center",
    width: 18,
    height: 18,
    borderRadius: 9,
    borderWidth: 2,
    borderColor: "rgba(255,255,255,0.2)",
  },
  markCurrent: { borderColor: WATCH_COLOR },
  markDone: { borderColor: GOOD_COLOR, backgroundColor: GOOD_COLOR },
  check: { fontSize: 10, lineHeight: 12, fontWeight: "900", color: ReportColor.stage },
  line: { ...Type.caption, flex: 1, color: ReportColor.stageInk },
  lineLater: { color: ReportColor.stageMuted },
});
