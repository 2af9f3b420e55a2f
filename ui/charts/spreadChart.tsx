import { StyleSheet, Text, View } from "react-native";

import type { StackTone } from "../stackedCards";
import { Type } from "../type";

const LEAST_AXIS_MIN = 60;
const LEAST_MARGIN_MIN = 15;

/** All minutes lie on one scale of the caller's, which doesn't wrap. */
type SpreadChartProps = {
  bedtimes: readonly { date: string; minutes: number }[];
  usual: number;
  earliest: number;
  latest: number;
  palette: StackTone;
  clock: (minutes: number) => string;
  /** The chart's name for screen readers. */
  label: string;
  usualLabel: string;
};

export function SpreadChart({
  bedtimes,
  usual,
  earliest,
  latest,
  palette,
  clock,
  label,
  usualLabel,
}: SpreadChartProps) {
  const spread = latest - earliest;
  const margin = Math.max(LEAST_MARGIN_MIN, (LEAST_AXIS_MIN - spread) / 2);
  const share = (minutes: number) => `${(minutes / Math.max(1, spread + 2 * margin)) * 100}%` as const;
  const at = (minutes: number) => share(minutes - earliest + margin);
  const usualText = `${usualLabel} ${clock(usual)}`;
  return (
    <View
      accessible
      accessibilityRole="image"
      accessibilityLabel={`${label}: ${clock(earliest)} – ${clock(latest)}, ${usualText}`}
      style={styles.chart}
    >
      <View style={styles.strip}>
        <View style={[styles.axis, { backgroundColor: palette.track }]} />
        <View style={[styles.band, { left: at(earliest), width: share(spread), backgroundColor: palette.track }]} />
        {bedtimes.map(({ date, minutes }) => (
          <View key={date} style={[styles.dot, { left: at(minutes), backgroundColor: palette.bar }]} />
        ))}
        <View style={[styles.marker, { left: at(usual), backgroundColor: palette.accent }]} />
      </View>
      <View style={styles.labels}>
        <Text style={[Type.tiny, { color: palette.muted }]}>{clock(earliest)}</Text>
        <Text style={[Type.microStrong, { color: palette.ink }]}>{usualText}</Text>
        <Text style={[Type.tiny, { color: palette.muted }]}>{clock(latest)}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  chart: { gap: 6 },
  strip: { height: 28 },
  axis: { position: "absolute", top: 13, left: 0, right: 0, height: 2 },
  band: { position: "absolute", top: 7, height: 14, borderRadius: 7 },
  dot: { position: "absolute", top: 10, width: 8, height: 8, marginLeft: -4, borderRadius: 4 },
  marker: { position: "absolute", top: 1, width: 3, height: 26, marginLeft: -1.5, borderRadius: 1.5 },
  labels: { flexDirection: "row", alignItems: "center", justifyContent: "space-between" },
});
