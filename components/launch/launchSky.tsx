import { type DimensionValue, StyleSheet, View } from "react-native";
import Animated, { type SharedValue, useAnimatedStyle } from "react-native-reanimated";
import Svg, { Defs, RadialGradient, Rect, Stop } from "react-native-svg";

import { timing, useFollowing } from "@/ui/animate";
import { LaunchColor, useLaunchMotion, useLoop } from "@/ui/motionKit";

const GLOWS = [
  { color: "rgb(246,196,69)", strength: 0.2 },
  { color: "rgb(201,182,218)", strength: 0.22 },
  { color: "rgb(120,196,214)", strength: 0.16 },
  { color: "rgb(157,123,196)", strength: 0.24 },
] as const;

const STAR_COUNT = 26;
const TWINKLE_GROUPS = 6;
const DRIFT = -10;

type Star = { size: number; left: DimensionValue; top: DimensionValue };

function starSize(index: number): number {
  if (index % 7 === 0) return 3;
  return index % 3 === 0 ? 2 : 1.5;
}

/** Placed on a 390 × 844 design and stored as fractions of it, so that the sky fits any size. */
const STARS = Array.from({ length: STAR_COUNT }, (_, index): Star => {
  const x = ((47 * index + 13) % 370) + 10;
  const y = ((71 * index + 40) % 520) + 30;
  return { size: starSize(index), left: `${(x / 390) * 100}%`, top: `${(y / 844) * 100}%` };
});

type LaunchSkyProps = {
  /** Which of the four glows is lit. */
  glow: number;
  /** From 0 to 1; darkens the sky by half. */
  dim: SharedValue<number>;
};

export function LaunchSky({ glow, dim }: LaunchSkyProps) {
  const { px, py } = useLaunchMotion();
  const drift = useAnimatedStyle(() => ({
    transform: [{ translateX: DRIFT * px.get() }, { translateY: DRIFT * py.get() }],
  }));
  const darkness = useAnimatedStyle(() => ({ opacity: 0.5 * dim.get() }));
  return (
    <View aria-hidden importantForAccessibility="no-hide-descendants" style={styles.sky}>
      {GLOWS.map((_, index) => (
        <Glow key={index} index={index} lit={index === glow} />
      ))}
      <Animated.View style={[styles.fill, drift]}>
        {Array.from({ length: TWINKLE_GROUPS }, (_, group) => (
          <Twinkle key={group} group={group} />
        ))}
      </Animated.View>
      <Animated.View style={[styles.fill, styles.darkness, darkness]} />
    </View>
  );
}

function Glow({ index, lit }: { index: number; lit: boolean }) {
  const level = useFollowing(lit ? 1 : 0, (to) => timing(to, 1200));
  const shown = useAnimatedStyle(() => ({ opacity: level.get() }));
  const { color, strength } = GLOWS[index]!;
  const id = `launch-glow-${index}`;
  return (
    <Animated.View style={[styles.glow, shown]}>
      <Svg width="100%" height="100%">
        <Defs>
          <RadialGradient id={id}>
            <Stop offset="0" stopColor={color} stopOpacity={strength} />
            <Stop offset="1" stopColor={LaunchColor.page} stopOpacity={0} />
          </RadialGradient>
        </Defs>
        <Rect width="100%" height="100%" fill={`url(#${id})`} />
      </Svg>
    </Animated.View>
  );
}

/** The stars of one group shine and fade together, out of step with the other groups. */
function Twinkle({ group }: { group: number }) {
  const loop = useLoop(1800, { delay: group * 550 });
  const shown = useAnimatedStyle(() => ({ opacity: 0.2 + 0.65 * loop.get() }));
  return (
    <Animated.View style={[styles.fill, shown]}>
      {STARS.map(({ size, left, top }, index) =>
        index % TWINKLE_GROUPS === group ? (
          <View key={index} style={[styles.star, { left, top, width: size, height: size, borderRadius: size / 2 }]} />
        ) : null,
      )}
    </Animated.View>
  );
}

const fill = { position: "absolute", left: 0, top: 0, right: 0, bottom: 0 } as const;

const styles = StyleSheet.create({
  fill,
  sky: { ...fill, overflow: "hidden", pointerEvents: "none" },
  glow: { position: "absolute", left: "-40%", top: "-30%", width: "180%", height: "80%" },
  star: { position: "absolute", backgroundColor: LaunchColor.ink },
  darkness: { backgroundColor: LaunchColor.deep },
});
