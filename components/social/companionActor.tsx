import { StyleSheet, View } from "react-native";
import Animated, { Extrapolation, interpolate, type SharedValue, useAnimatedStyle } from "react-native-reanimated";

import type { CompanionAction } from "@/lib/social/companionActions";
import type { Sleeper } from "@/lib/social/types";
import { useReducedMotion } from "@/ui/animate";
import { DayColor } from "@/ui/tones";
import { useCycle } from "@/ui/useCycle";

import { SleeperAvatar } from "./sleeperAvatar";

function through(progress: number, times: number[], values: number[]): number {
  "worklet";
  return interpolate(progress, times, values, Extrapolation.CLAMP);
}

function bodyTransform(id: CompanionAction["id"], p: number) {
  "worklet";
  const lean = through(p, [0.3, 0.42, 0.72, 0.84], [0, 1, 1, 0]);
  const round = 2 * Math.PI * p;
  switch (id) {
    case "hop":
      return [
        { translateY: through(p, [0, 0.12, 0.24, 0.32, 0.4], [0, -14, 0, -6, 0]) },
        { scaleY: through(p, [0, 0.02, 0.24, 0.27, 0.3], [1, 0.94, 1, 0.95, 1]) },
      ];
    case "wiggle":
      return [{ rotate: `${through(p, [0, 0.08, 0.16, 0.24, 0.32, 0.4], [0, -9, 8, -6, 4, 0])}deg` }];
    case "spinPeek":
      return [
        { perspective: 400 },
        { rotateY: `${through(p, [0, 0.25], [0, 360])}deg` },
        { translateX: 6 * lean },
        { rotate: `${10 * lean}deg` },
      ];
    case "sway":
      return [{ rotate: `${5 * Math.sin(round)}deg` }, { translateY: 2 * (1 - Math.cos(round)) }];
    default:
      return [{ rotate: `${through(p, [0, 0.15, 0.5, 0.65], [0, -6, -6, 0])}deg` }];
  }
}

type CompanionActorProps = Pick<Sleeper, "companion" | "buddyId"> & { action: CompanionAction; size: number };

export function CompanionActor({ action: { id, cycle }, companion, buddyId, size }: CompanionActorProps) {
  const reduced = useReducedMotion();
  const progress = useCycle(cycle, { reverse: false });
  const moving = useAnimatedStyle(() => ({ transform: bodyTransform(id, progress.get()) }));
  return (
    <View aria-hidden style={{ width: size, height: size }}>
      <Animated.View style={[styles.body, moving]}>
        <SleeperAvatar buddyId={buddyId} companion={companion} size={size} />
      </Animated.View>
      {!reduced && id === "wave" && <Hand progress={progress} size={size} />}
      {!reduced && id === "sway" && <SleepGlyph progress={progress} size={size} />}
    </View>
  );
}

type OverlayProps = { progress: SharedValue<number>; size: number };

function Hand({ progress, size }: OverlayProps) {
  const waving = useAnimatedStyle(() => ({
    opacity: through(progress.get(), [0, 0.06, 0.6, 0.7], [0, 1, 1, 0]),
    transform: [
      { rotate: `${through(progress.get(), [0.06, 0.16, 0.26, 0.36, 0.46, 0.56], [0, 24, -8, 24, -8, 0])}deg` },
    ],
  }));
  const place = { right: -0.06 * size, top: 0.12 * size, fontSize: 0.26 * size };
  return <Animated.Text style={[styles.hand, place, waving]}>👋</Animated.Text>;
}

function SleepGlyph({ progress, size }: OverlayProps) {
  const rising = useAnimatedStyle(() => ({
    opacity: through(progress.get(), [0.1, 0.3, 0.8, 1], [0, 1, 1, 0]),
    transform: [{ translateY: 4 - 14 * progress.get() }],
  }));
  const place = { right: -0.06 * size, top: -0.04 * size, fontSize: 0.2 * size };
  return <Animated.Text style={[styles.glyph, place, rising]}>💤</Animated.Text>;
}

const styles = StyleSheet.create({
  body: { flex: 1, alignItems: "center", justifyContent: "center", transformOrigin: "center bottom" },
  hand: { position: "absolute", transformOrigin: "left bottom" },
  glyph: { position: "absolute", fontWeight: "900", color: DayColor.brand },
});
