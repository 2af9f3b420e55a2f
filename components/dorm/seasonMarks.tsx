import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";

import { nightPips, teamRatio } from "@/lib/dorm/rules";
import type { DormSeason } from "@/lib/dorm/types";
import { NightColor } from "@/ui/tones";

import { DormColor, faint } from "./dormColors";

const LEAST_PERCENT = 3;

type SeasonBarProps = { season: DormSeason; height?: number; style?: StyleProp<ViewStyle> };

/** The whole dorm's nights, on a night surface. */
export function SeasonBar({ season: { done, needed, complete }, height = 10, style }: SeasonBarProps) {
  const shape = { height, borderRadius: height / 2 };
  const percent = Math.max(LEAST_PERCENT, teamRatio(done, needed) * 100);
  return (
    <View aria-hidden style={[styles.track, shape, style]}>
      <View style={[shape, { width: `${percent}%`, backgroundColor: complete ? DormColor.good : NightColor.accent }]} />
    </View>
  );
}

type PipsProps = { nights: number; goal: number; on: string; off: string; pip: ViewStyle };

/** One member's nights. */
export function Pips({ nights, goal, on, off, pip }: PipsProps) {
  return (
    <View aria-hidden style={styles.pips}>
      {nightPips(nights, goal).map((done, place) => (
        <View key={place} style={[pip, { backgroundColor: done ? on : off }]} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  track: { overflow: "hidden", backgroundColor: faint(0.12) },
  pips: { flexDirection: "row", gap: 2 },
});
