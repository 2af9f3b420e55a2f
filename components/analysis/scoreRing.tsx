import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import Svg, { Path } from "react-native-svg";

import { clamp } from "@/lib/numbers/clamp";

import { ReportColor } from "./reportTone";

const RING_SEGMENTS = 48;
const SEGMENT_WIDTH = 3;

const COLORS = {
  dark: { first: "#E7DCFF", rest: "#A58BBB", off: "rgba(255,255,255,0.12)" },
  light: { first: ReportColor.accent, rest: ReportColor.brand, off: "#E4DCF2" },
};

/** The lines from the rim inwards of the segments from `first` up to `end`, clockwise from the top. */
function segments(size: number, first: number, end: number): string {
  const middle = size / 2;
  const length = Math.max(6, Math.round(size * 0.085));
  // The line ends are round, and half as long as the line is wide.
  const outer = middle - SEGMENT_WIDTH / 2;
  const inner = middle - length + SEGMENT_WIDTH / 2;
  let path = "";
  for (let place = first; place < end; place += 1) {
    const angle = (place / RING_SEGMENTS) * 2 * Math.PI;
    const at = (radius: number) =>
      `${(middle + radius * Math.sin(angle)).toFixed(2)} ${(middle - radius * Math.cos(angle)).toFixed(2)}`;
    path += `M${at(outer)}L${at(inner)}`;
  }
  return path;
}

type ScoreRingProps = {
  /** From 0 to 100. */
  score?: number | null;
  size?: number;
  dark?: boolean;
  /** What stands in its middle and says the score. */
  children?: ReactNode;
};

export function ScoreRing({ score, size = 132, dark = true, children }: ScoreRingProps) {
  const { first, rest, off } = dark ? COLORS.dark : COLORS.light;
  const lit = Math.round((clamp(score ?? 0, 0, 100) / 100) * RING_SEGMENTS);
  const half = Math.ceil(lit / 2);
  const arcs = [
    { color: first, path: segments(size, 0, half) },
    { color: rest, path: segments(size, half, lit) },
    { color: off, path: segments(size, lit, RING_SEGMENTS) },
  ];
  return (
    <View style={[styles.ring, { width: size, height: size }]}>
      <View aria-hidden style={StyleSheet.absoluteFill}>
        <Svg width={size} height={size}>
          {arcs.map(({ color, path }) => (
            <Path key={color} d={path} stroke={color} strokeWidth={SEGMENT_WIDTH} strokeLinecap="round" />
          ))}
        </Svg>
      </View>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  ring: { alignItems: "center", justifyContent: "center" },
});
