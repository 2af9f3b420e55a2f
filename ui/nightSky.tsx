import { LinearGradient } from "expo-linear-gradient";
import { type ReactNode, useMemo } from "react";
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import Animated, { type AnimatedStyle, interpolate, type SharedValue, useAnimatedStyle } from "react-native-reanimated";
import Svg, { Circle, Path } from "react-native-svg";

import { mixHex } from "./motionMath";
import { NightColor } from "./tones";

/** Skies, from top to bottom. */
export const Sky = {
  dusk: [NightColor.card, NightColor.page, "#1B1429"],
  deep: ["#120D1E", "#0A0713", "#050409"],
  still: ["#1A1330", "#110C20", "#0B0815"],
  dawn: ["#3B2B58", "#7E5A8E", "#D98E86", "#F4C59A"],
} as const;

export const SkyInk = {
  moon: "#F4E6C4",
  sun: "#FFD68A",
  sunCore: "#FFE9B8",
  cloudNight: "#3A2E55",
  cloudDawn: "#FBE7EF",
  star: "#F0EDF5",
} as const;

/** The moon stands in the same spot of every scene, level with the page's header. */
export const MOON_SIZE = 38;
export const MOON_RIGHT = 34;

export const moonTop = (topInset: number): number => topInset + 4 + (44 - MOON_SIZE) / 2;

export function SkyLayer({ colors }: { colors: (typeof Sky)[keyof typeof Sky] }) {
  return <LinearGradient colors={colors} pointerEvents="none" style={StyleSheet.absoluteFill} />;
}

/** Left and top as shares of the sky, and the diameter in points. */
const STARS = [
  [0.08, 0.06, 2],
  [0.22, 0.14, 1.5],
  [0.36, 0.05, 2.5],
  [0.52, 0.11, 1.5],
  [0.64, 0.2, 2],
  [0.14, 0.27, 1.5],
  [0.3, 0.33, 2],
  [0.47, 0.25, 1.5],
  [0.86, 0.3, 1.5],
  [0.92, 0.16, 2],
  [0.75, 0.38, 1.5],
  [0.05, 0.42, 2],
  [0.58, 0.44, 1.5],
  [0.24, 0.5, 1.5],
] as const;

export function Stars({ style }: { style?: StyleProp<AnimatedStyle<StyleProp<ViewStyle>>> }) {
  return (
    <Animated.View aria-hidden pointerEvents="none" style={[StyleSheet.absoluteFill, style]}>
      {STARS.map(([x, y, size]) => (
        <View key={x} style={[styles.star, { left: `${x * 100}%`, top: `${y * 100}%`, width: size, height: size }]} />
      ))}
    </Animated.View>
  );
}

type GlowingProps = {
  size: number;
  /** The glow's diameter as a multiple of the disc's. */
  reach: number;
  children: ReactNode;
};

/** A disc that glows past the space it takes. */
function Glowing({ size, reach, children }: GlowingProps) {
  const side = size * reach;
  const spill = (size - side) / 2;
  return (
    <View style={{ width: size, height: size }}>
      <Svg
        height={side}
        pointerEvents="none"
        style={[styles.spilling, { left: spill, top: spill }]}
        viewBox={`${spill} ${spill} ${side} ${side}`}
        width={side}
      >
        {children}
      </Svg>
    </View>
  );
}

export function Moon({ size }: { size: number }) {
  const middle = size / 2;
  return (
    <Glowing reach={1.9} size={size}>
      <Circle cx={middle} cy={middle} fill={SkyInk.moon} opacity={0.1} r={size * 0.95} />
      <Circle cx={middle} cy={middle} fill={SkyInk.moon} r={middle} />
      <Circle cx={size * 0.34} cy={size * 0.4} fill={CRATER} opacity={0.55} r={size * 0.1} />
      <Circle cx={size * 0.62} cy={size * 0.59} fill={CRATER} opacity={0.55} r={size * 0.07} />
    </Glowing>
  );
}

export function Sun({ size }: { size: number }) {
  const middle = size / 2;
  return (
    <Glowing reach={2.4} size={size}>
      <Circle cx={middle} cy={middle} fill={SkyInk.sun} opacity={0.12} r={size * 1.2} />
      <Circle cx={middle} cy={middle} fill={SkyInk.sun} opacity={0.22} r={size * 0.8} />
      <Circle cx={middle} cy={middle} fill={SkyInk.sunCore} r={middle} />
    </Glowing>
  );
}

/** The height of a cloud as a share of its width. */
export const CLOUD_RATIO = 0.45;

/** Left edge, diameter and bottom edge of each puff, as shares of the cloud's width. */
const PUFFS = [
  [0.03, 0.22, 0.05],
  [0.13, 0.31, 0.08],
  [0.34, 0.4, 0.05],
  [0.6, 0.3, 0.07],
  [0.77, 0.2, 0.05],
] as const;
const BASE = 0.19;

/** One outline, so that a translucent cloud shows no seams where its puffs overlap. */
function cloudShape(grow: number, lift = 0): string {
  const puffs = PUFFS.map(([left, diameter, bottom]) => {
    const r = diameter / 2 + grow;
    const y = CLOUD_RATIO - bottom - diameter / 2 - lift;
    return `M${left - grow} ${y}a${r} ${r} 0 1 0 ${2 * r} 0a${r} ${r} 0 1 0 ${-2 * r} 0Z`;
  });
  const r = BASE / 2 + grow;
  const top = CLOUD_RATIO - BASE / 2 - lift - r;
  const base = `M${BASE / 2} ${top}a${r} ${r} 0 0 0 0 ${2 * r}H${1 - BASE / 2}a${r} ${r} 0 0 0 0 ${-2 * r}Z`;
  return [...puffs, base].join("");
}

const HALO = 0.045;
const CLOUD = {
  outer: cloudShape(HALO),
  inner: cloudShape(0.02),
  shadow: cloudShape(0),
  top: cloudShape(-0.022, 0.02),
};
const CLOUD_VIEW = `${-HALO} ${-HALO} ${1 + 2 * HALO} ${CLOUD_RATIO + 2 * HALO}`;

export function Cloud({ width, color }: { width: number; color: string }) {
  const spill = width * HALO;
  const height = width * CLOUD_RATIO;
  const [shadow, top] = useMemo(() => [mixHex(color, "#000000", 0.14), mixHex(color, "#FFFFFF", 0.05)], [color]);
  return (
    <View style={{ width, height }}>
      <Svg
        height={height + 2 * spill}
        pointerEvents="none"
        style={[styles.spilling, { left: -spill, top: -spill }]}
        viewBox={CLOUD_VIEW}
        width={width + 2 * spill}
      >
        <Path d={CLOUD.outer} fill={color} fillOpacity={0.12} />
        <Path d={CLOUD.inner} fill={color} fillOpacity={0.26} />
        <Path d={CLOUD.shadow} fill={shadow} />
        <Path d={CLOUD.top} fill={top} />
      </Svg>
    </View>
  );
}

type NightBackdropProps = {
  /** From dusk at 0 to deep night at 1. */
  night: SharedValue<number>;
  /** From the top of the screen. */
  moonTop: number;
};

/** The whole sky behind a screen; it darkens and the moon rises with `night`. */
export function NightBackdrop({ night, moonTop: top }: NightBackdropProps) {
  const deep = useAnimatedStyle(() => ({ opacity: night.get() }));
  const stars = useAnimatedStyle(() => ({ opacity: 0.55 * night.get() }));
  const moon = useAnimatedStyle(() => ({
    opacity: interpolate(night.get(), [0, 0.35, 1], [0, 0.35, 0.8]),
    transform: [{ translateY: 120 * (1 - night.get()) }],
  }));
  return (
    <View aria-hidden pointerEvents="none" style={StyleSheet.absoluteFill}>
      <SkyLayer colors={Sky.dusk} />
      <Animated.View style={[StyleSheet.absoluteFill, deep]}>
        <SkyLayer colors={Sky.deep} />
      </Animated.View>
      <Stars style={stars} />
      <Animated.View style={[styles.moon, { top }, moon]}>
        <Moon size={MOON_SIZE} />
      </Animated.View>
    </View>
  );
}

const CRATER = "#E2D2AE";

const styles = StyleSheet.create({
  star: { position: "absolute", borderRadius: 2, backgroundColor: SkyInk.star },
  spilling: { position: "absolute" },
  moon: { position: "absolute", right: MOON_RIGHT },
});
