import { StyleSheet, Text, View } from "react-native";
import Animated, { useAnimatedStyle } from "react-native-reanimated";

import type { CloudState } from "@/lib/challenge/clouds";
import { NightColor, revozTone } from "@/ui/tones";
import { Type } from "@/ui/type";
import { useCycle } from "@/ui/useCycle";

const NIGHT = revozTone("dark");
const WHITE = "#FFFFFF";
const MISSED_INK = "rgba(255,255,255,0.75)";

const FILLS: Record<CloudState, { color: string; opacity: number }> = {
  done: { color: NIGHT.tick, opacity: 1 },
  next: { color: NightColor.accent, opacity: 0.55 },
  missed: { color: WHITE, opacity: 0.22 },
  todo: { color: WHITE, opacity: 0.12 },
};

export function Cloud({ state }: { state: CloudState }) {
  const { color, opacity } = FILLS[state];
  const fill = { backgroundColor: color };
  return (
    <View style={styles.box}>
      {/* As one layer, or the puffs would show darker where they overlap. */}
      <View needsOffscreenAlphaCompositing={opacity < 1} style={[StyleSheet.absoluteFill, { opacity }]}>
        <View style={[styles.base, fill]} />
        <View style={[styles.leftPuff, fill]} />
        <View style={[styles.rightPuff, fill]} />
      </View>
      {(state === "done" || state === "missed") && (
        <Text allowFontScaling={false} style={[styles[state], styles.mark]}>
          {state === "done" ? "✓" : "·"}
        </Text>
      )}
    </View>
  );
}

export function FloatingCloud() {
  const lift = useCycle(1300);
  const floating = useAnimatedStyle(() => ({
    opacity: 0.8 + 0.2 * lift.get(),
    transform: [{ translateY: -3 * lift.get() }],
  }));
  return (
    <Animated.View style={floating}>
      <Cloud state="next" />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  box: { width: 30, height: 21.6, justifyContent: "flex-end" },
  base: { position: "absolute", bottom: 0, width: 30, height: 12.6, borderRadius: 6.3 },
  leftPuff: { position: "absolute", left: 3, bottom: 4.8, width: 13.2, height: 13.2, borderRadius: 6.6 },
  rightPuff: { position: "absolute", left: 10.8, bottom: 3, width: 17.4, height: 17.4, borderRadius: 8.7 },
  mark: { lineHeight: 17.4, textAlign: "center" },
  done: { ...Type.microStrong, color: NIGHT.onTick },
  missed: { ...Type.subheading, color: MISSED_INK },
});
