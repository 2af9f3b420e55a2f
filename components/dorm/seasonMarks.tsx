import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";

import { nightPips, teamRatio } from "@/lib/dorm/rules";
import type { DormSeason } from "@/lib/dorm/types";
import { ProgressBar } from "@/ui/progressBar";
import { NightColor } from "@/ui/tones";

import { DormColor, faint } from "./dormColors";

const LEAST_SHOWN = 0.03;

type SeasonBarProps = { season: DormSeason; height?: number; style?: StyleProp<ViewStyle> };

/** The whole dorm's nights, on a night surface. */
export function SeasonBar({ season: { done, needed, complete }, height = 10, style }: SeasonBarProps) {
  return (
    <ProgressBar
      fill={complete ? DormColor.good : NightColor.accent}
      height={height}
      progress={Math.max(LEAST_SHOWN, teamRatio(done, needed))}
      style={style}
      track={faint(0.12)}
    />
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
  pips: { flexDirection: "row", gap: 2 },
});
