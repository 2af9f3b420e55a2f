import { StyleSheet, View } from "react-native";
import Animated, { type SharedValue, useAnimatedStyle } from "react-native-reanimated";

import { LAST_BEAT, segmentFill } from "@/lib/launch/launchStory";
import { clamp } from "@/lib/numbers/clamp";
import { LaunchColor } from "@/ui/motionKit";

type LaunchProgressProps = {
  beat: number;
  goalChosen: boolean;
  /** Progress in beats: 1.5 is the middle of the second. */
  told: SharedValue<number>;
  top: number;
  label: string;
};

/** One thin line for each beat, filled as the story goes on. */
export function LaunchProgress({ beat, goalChosen, told, top, label }: LaunchProgressProps) {
  return (
    <View
      accessible
      accessibilityRole="progressbar"
      accessibilityLabel={label}
      aria-valuemin={1}
      aria-valuemax={LAST_BEAT + 1}
      aria-valuenow={beat + 1}
      style={[styles.bar, { top }]}
    >
      {Array.from({ length: LAST_BEAT + 1 }, (_, index) => (
        <Segment key={index} index={index} fill={segmentFill(index, beat, goalChosen)} told={told} />
      ))}
    </View>
  );
}

function Segment({ index, fill, told }: { index: number; fill: number | null; told: SharedValue<number> }) {
  return (
    <View style={styles.track}>
      {fill === null ? (
        <RunningFill index={index} told={told} />
      ) : (
        <View style={[styles.fill, { width: `${100 * fill}%` }]} />
      )}
    </View>
  );
}

/** A transform, because animating the width would cause a layout in every frame. */
function RunningFill({ index, told }: { index: number; told: SharedValue<number> }) {
  const filled = useAnimatedStyle(() => {
    const share = clamp(told.get() - index, 0, 1);
    return { transform: [{ translateX: `${Math.round(share * 1000) / 10 - 100}%` }] };
  });
  return <Animated.View style={[styles.fill, filled]} />;
}

const styles = StyleSheet.create({
  bar: { position: "absolute", left: 20, right: 20, flexDirection: "row", gap: 5, pointerEvents: "none" },
  track: { flex: 1, height: 2, borderRadius: 1, overflow: "hidden", backgroundColor: "rgba(240,237,245,0.16)" },
  fill: { height: 2, backgroundColor: LaunchColor.ink },
});
