import { StyleSheet, Text, View } from "react-native";

import type { StackTone } from "../stackedCards";
import { Type } from "../type";

type DeltaBarsProps = {
  rows: readonly { key: string; label: string; delta: number; caption: string }[];
  palette: StackTone;
  /** The chart's name for screen readers. */
  label: string;
};

/** Gains to the right of a centre line, losses to its left; the largest fills its side. */
export function DeltaBars({ rows, palette, label }: DeltaBarsProps) {
  const scale = Math.max(1, ...rows.map(({ delta }) => Math.abs(delta)));
  const spoken = rows.map((row) => `${row.label} ${row.caption}`).join(", ");
  return (
    <View accessible accessibilityRole="image" accessibilityLabel={`${label}: ${spoken}`} style={styles.chart}>
      {rows.map(({ key, label: name, delta, caption }) => {
        const color = delta < 0 ? palette.watch : palette.good;
        const width = `${(Math.abs(delta) / scale) * 50}%` as const;
        return (
          <View key={key} style={styles.row}>
            <Text numberOfLines={2} style={[styles.label, { color: palette.ink }]}>
              {name}
            </Text>
            <View style={styles.track}>
              <View style={[styles.centre, { backgroundColor: palette.track }]} />
              <View style={[styles.bar, delta < 0 ? styles.loss : styles.gain, { width, backgroundColor: color }]} />
            </View>
            <Text style={[styles.caption, { color }]}>{caption}</Text>
          </View>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  chart: { gap: 10 },
  row: { flexDirection: "row", alignItems: "center", gap: 8 },
  label: { ...Type.microStrong, width: "34%" },
  track: { flex: 1, height: 14, alignItems: "center" },
  centre: { width: 2, height: 14 },
  bar: { position: "absolute", top: 2, height: 10, borderRadius: 5 },
  gain: { left: "50%" },
  loss: { right: "50%" },
  caption: { ...Type.microStrong, width: 34, textAlign: "right" },
});
