import { StyleSheet, Text, View } from "react-native";

import { clamp } from "@/lib/numbers/clamp";

import type { StackTone } from "../stackedCards";
import { Type } from "../type";
import { RisingBar } from "./risingBar";

/** Even the lowest value shows more than a missing one. */
const STUB_PERCENT = 6;
const MOST_ROOMY_COLUMNS = 7;

export type ChartColumn = { key: string; label: string; value: number | null; caption?: string; highlight?: boolean };

type ColumnChartProps = {
  columns: readonly ChartColumn[];
  min?: number;
  max: number;
  palette: StackTone;
  height?: number;
  /** The chart's name for screen readers. */
  label: string;
};

export function ColumnChart({ columns, min = 0, max, palette, height = 120, label }: ColumnChartProps) {
  const span = Math.max(1, max - min);
  // Else "10月" would be cut to "1…".
  const crowded = columns.length > MOST_ROOMY_COLUMNS && columns.some((column) => column.label.length > 2);
  const spoken = columns.map((column) => `${column.label} ${column.caption ?? column.value ?? "—"}`).join(", ");
  const colorOf = ({ value, highlight }: ChartColumn) => {
    if (value === null) return palette.track;
    return highlight ? palette.accent : palette.bar;
  };
  return (
    <View
      accessible
      accessibilityRole="image"
      accessibilityLabel={`${label}: ${spoken}`}
      style={[styles.chart, { height }]}
    >
      {columns.map((column) => (
        <View key={column.key} style={styles.column}>
          <RisingBar
            figure={
              <Text numberOfLines={1} style={[Type.tiny, { color: palette.ink }]}>
                {column.caption || " "}
              </Text>
            }
            percent={column.value === null ? null : clamp(((column.value - min) / span) * 100, STUB_PERCENT, 100)}
            style={{ backgroundColor: colorOf(column) }}
          />
          <Text numberOfLines={1} style={[Type.tiny, crowded && styles.crowded, { color: palette.muted }]}>
            {column.label}
          </Text>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  chart: { flexDirection: "row" },
  column: { flex: 1, minWidth: 0, alignItems: "center", gap: 4 },
  crowded: { fontSize: 9 },
});
