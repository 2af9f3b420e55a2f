import { StyleSheet, Text, View } from "react-native";

import { useLongTone } from "./longTone";

export type StackedBar = { key: string | number; parts: readonly { color: string; value: number }[] };

type StackedBarsProps = {
  bars: readonly StackedBar[];
  height?: number;
  /** Spread evenly from edge to edge, whatever the number of bars. */
  ticks?: readonly string[];
  highlight?: StackedBar["key"];
};

const SMALLEST_PERCENT = 4;

const totalOf = ({ parts }: StackedBar) => parts.reduce((sum, { value }) => sum + value, 0);

export function StackedBars({ bars, height = 90, ticks = [], highlight }: StackedBarsProps) {
  const { track, muted } = useLongTone();
  const tallest = Math.max(1, ...bars.map(totalOf));
  return (
    <View>
      <View style={[styles.chart, { height, borderColor: track }]}>
        {bars.map((bar) => (
          <View key={bar.key} style={styles.column}>
            {totalOf(bar) !== 0 && <Stack bar={bar} highlighted={bar.key === highlight} tallest={tallest} />}
          </View>
        ))}
      </View>
      {ticks.length > 0 && (
        <View style={styles.ticks}>
          {ticks.map((tick, index) => (
            <Text key={index} style={[styles.tick, { color: muted }]}>
              {tick}
            </Text>
          ))}
        </View>
      )}
    </View>
  );
}

function Stack({ bar, tallest, highlighted }: { bar: StackedBar; tallest: number; highlighted: boolean }) {
  const { accent } = useLongTone();
  const percent = Math.max(SMALLEST_PERCENT, (totalOf(bar) / tallest) * 100);
  const parts = bar.parts.filter(({ value }) => value > 0);
  return (
    <View style={[styles.stack, { height: `${percent}%` }, highlighted && { borderWidth: 1.5, borderColor: accent }]}>
      {parts.map(({ color, value }) => (
        // Shares that add up to less than 1 would leave the stack partly empty.
        <View key={color} style={{ flex: (value / totalOf(bar)) * 100, backgroundColor: color }} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  chart: { flexDirection: "row", gap: 2, borderBottomWidth: 1 },
  column: { flex: 1, justifyContent: "flex-end" },
  stack: { borderRadius: 3, overflow: "hidden" },
  ticks: { flexDirection: "row", justifyContent: "space-between", marginTop: 5 },
  tick: { fontSize: 10.5, fontWeight: "600" },
});
