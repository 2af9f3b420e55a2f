import { StyleSheet, Text, View } from "react-native";

import { Grow } from "@/ui/motion";
import { STACK_TONES } from "@/ui/stackedCards";
import { NightColor } from "@/ui/tones";
import { Type } from "@/ui/type";

const TRACK_COLOR = "rgba(255,255,255,0.07)";
const MOST_WIDE_BARS = 14;

export type PreviewBarsProps = { bars: readonly (number | null)[]; firstLabel: string; lastLabel: string };

/** Scores from 0 to 1 on an absolute scale, the best in gold. */
export function PreviewBars({ bars, firstLabel, lastLabel }: PreviewBarsProps) {
  const best = Math.max(0, ...bars.map((value) => value ?? 0));
  const [gap, borderRadius] = bars.length > MOST_WIDE_BARS ? [2, 2] : [5, 4];
  const fillOf = (value: number) => ({
    height: `${Math.max(10, value * 100)}%` as const,
    borderRadius,
    backgroundColor: value === best && best > 0 ? STACK_TONES.gold.fill : NightColor.accent,
  });
  return (
    <View style={styles.chart}>
      <Grow>
        <View style={[styles.bars, { gap }]}>
          {bars.map((value, place) => (
            <View key={place} style={[styles.track, { borderRadius }]}>
              {value !== null && <View style={fillOf(value)} />}
            </View>
          ))}
        </View>
      </Grow>
      <View style={styles.labels}>
        <Text style={styles.label}>{firstLabel}</Text>
        <Text style={styles.label}>{lastLabel}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  chart: { flex: 1, gap: 6 },
  bars: { flexDirection: "row", height: 52 },
  track: { flex: 1, justifyContent: "flex-end", backgroundColor: TRACK_COLOR },
  labels: { flexDirection: "row", justifyContent: "space-between" },
  label: { ...Type.tiny, color: NightColor.muted },
});
