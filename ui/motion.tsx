import { Image } from "expo-image";
import { LinearGradient } from "expo-linear-gradient";
import { type ReactNode, useEffect, useRef, useState } from "react";
import {
  type DimensionValue,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from "react-native";
import Animated, { type AnimatedStyle, useAnimatedStyle, useSharedValue } from "react-native-reanimated";

import { after, easeOutCubic, timing, useReducedMotion } from "./animate";
import { type PoseName, useBuddyPose } from "./brand";
import { countFrame } from "./motionMath";
import { spokenAs } from "./spoken";
import { SceneColor } from "./tones";

type Value = number | null | undefined;

/** The number to show on the way to `value`: from 0 each time or, with `goOn`, from the number shown before. */
function useCount(value: Value, duration: number, goOn: boolean): number | null {
  const reduced = useReducedMotion();
  const [shown, setShown] = useState(0);
  const last = useRef(0);

  useEffect(() => {
    const show = (number: number) => {
      last.current = number;
      setShown(number);
    };
    if (value === null || value === undefined || reduced) {
      show(value ?? 0);
      return undefined;
    }
    const from = goOn ? last.current : 0;
    if (goOn && from === value) return undefined;

    const start = performance.now();
    const count = () => {
      const time = (performance.now() - start) / duration;
      show(countFrame(from, value, time));
      if (time < 1) frame = requestAnimationFrame(count);
    };
    let frame = requestAnimationFrame(count);
    return () => cancelAnimationFrame(frame);
  }, [value, reduced, duration, goOn]);

  if (value === null || value === undefined) return null;
  return reduced ? value : shown;
}

type CountUpProps = { value: Value; style?: StyleProp<TextStyle>; duration?: number };

/** A number that counts from 0 up to each new value. */
export function CountUp({ value, style, duration = 900 }: CountUpProps) {
  const shown = useCount(value, duration, false);
  return (
    <Text {...spokenAs(value?.toString())} style={style}>
      {shown ?? "—"}
    </Text>
  );
}

type CountToProps = CountUpProps & {
  format?: (value: number) => string;
  /** Shown right after the number. */
  suffix?: ReactNode;
  numberOfLines?: number;
};

/** A number that counts on from what it showed to each new value. */
export function CountTo({ value, format = String, suffix, style, duration = 900, numberOfLines }: CountToProps) {
  const shown = useCount(value, duration, true);
  const label = value === null || value === undefined ? undefined : format(value);
  return (
    <Text {...spokenAs(label)} numberOfLines={numberOfLines} style={style}>
      {shown === null ? "—" : format(shown)}
      {suffix}
    </Text>
  );
}

type GrowProps = {
  children: ReactNode;
  /** "y" grows up from the bottom edge, "x" from the left one. */
  axis?: "x" | "y";
  delay?: number;
  style?: StyleProp<AnimatedStyle<StyleProp<ViewStyle>>>;
};

/** Grows its content out of an edge when it first shows. */
export function Grow({ children, axis = "y", delay = 0, style }: GrowProps) {
  const reduced = useReducedMotion();
  const progress = useSharedValue(reduced ? 1 : 0);

  useEffect(() => {
    progress.set(reduced ? 1 : after(delay, timing(1, 700, easeOutCubic)));
  }, [delay, progress, reduced]);

  const growth = useAnimatedStyle(() => {
    const scale = Math.max(0.001, progress.get());
    return { transform: [axis === "y" ? { scaleY: scale } : { scaleX: scale }] };
  });
  const edge = axis === "y" ? styles.fromBottom : styles.fromLeft;
  return <Animated.View style={[style, edge, growth]}>{children}</Animated.View>;
}

const SCENES = {
  goodNight: "sleeping",
  badNight: "report",
  daytime: "ready",
  levelUp: "trophy",
} as const satisfies Record<string, PoseName>;

export type Scene = keyof typeof SCENES;

export function sceneForNight({ short, score }: { short: boolean; score: Value }): Scene {
  return short || (score ?? 0) < 60 ? "badNight" : "goodNight";
}

type SceneArtProps = {
  scene: Scene;
  /** The side of a square frame. */
  size?: number;
  /** Makes the frame as wide as its parent, this high, with clouds along the bottom. */
  height?: number;
  radius?: number;
  style?: StyleProp<ViewStyle>;
};

/** The chosen companion in a frame, in the mood of the scene. */
export function SceneArt({ scene, size = 88, height, radius = 20, style }: SceneArtProps) {
  const { source } = useBuddyPose(SCENES[scene]);
  const shape = height === undefined ? { width: size, height: size } : { alignSelf: "stretch" as const, height };
  return (
    <View aria-hidden style={[styles.frame, shape, { borderRadius: radius }, style]}>
      {height === undefined ? null : <CloudBank cloud={SceneColor.cloud} back={SceneColor.cloudBack} />}
      <Image accessibilityLabel="" contentFit="contain" source={source} style={styles.picture} />
    </View>
  );
}

type Puff = [left: DimensionValue, size: number, bottom: number];

const BACK_PUFFS: readonly Puff[] = [
  ["-6%", 70, -6],
  ["10%", 52, 4],
  ["74%", 56, 2],
  ["88%", 74, -8],
];
const FRONT_PUFFS: readonly Puff[] = [
  ["-8%", 56, -24],
  ["6%", 46, -20],
  ["18%", 38, -20],
  ["30%", 44, -26],
  ["56%", 44, -26],
  ["69%", 38, -20],
  ["80%", 48, -20],
  ["93%", 58, -24],
];

/** So wide a scene can be before its puffs have to grow to touch each other. */
const PUFFS_REACH = 330;

/** Clouds along the bottom edge of a scene; `fade` lets them melt into what lies below. */
export function CloudBank({ cloud, back, fade }: { cloud: string; back: string; fade?: string }) {
  const [growth, setGrowth] = useState(1);
  const puffs = (places: readonly Puff[], backgroundColor: string) =>
    places.map(([left, size, bottom]) => {
      const across = size * growth;
      const shape = { width: across, height: across, borderRadius: across / 2, bottom: bottom * growth };
      return <View key={left?.toString()} style={[styles.puff, shape, { left, backgroundColor }]} />;
    });
  return (
    <View
      aria-hidden
      onLayout={({ nativeEvent }) => setGrowth(Math.max(1, nativeEvent.layout.width / PUFFS_REACH))}
      style={styles.clouds}
    >
      {puffs(BACK_PUFFS, back)}
      {puffs(FRONT_PUFFS, cloud)}
      {fade ? <LinearGradient colors={[cloud, fade]} style={styles.fade} /> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  fromBottom: { transformOrigin: "bottom" },
  fromLeft: { transformOrigin: "left" },
  frame: { overflow: "hidden", backgroundColor: SceneColor.frame },
  picture: { position: "absolute", left: "8%", right: "8%", top: "8%", bottom: "4%" },
  clouds: { position: "absolute", left: 0, right: 0, bottom: 0, height: 90, pointerEvents: "none" },
  puff: { position: "absolute" },
  fade: { position: "absolute", left: 0, right: 0, bottom: -34, height: 30 },
});
