import { StyleSheet, Text, View } from "react-native";

import type { StatItem } from "@/lib/share/figureTexts";
import { FitText } from "@/ui/fitText";

import { useLongTone } from "./longTone";

/** Figures, three to a row. */
export function StatGrid({ items }: { items: readonly StatItem[] }) {
  const { ink, muted } = useLongTone();
  return (
    <View style={styles.grid}>
      {items.map(({ key, value, unit, label }) => (
        <View key={key} style={styles.cell}>
          <View style={styles.figure}>
            <FitText minScale={0.4} style={[styles.value, { color: ink }]} text={value} />
            {unit ? (
              <Text numberOfLines={1} style={[styles.unit, { color: ink }]}>
                {unit}
              </Text>
            ) : null}
          </View>
          <FitText minScale={0.65} style={[styles.label, { color: muted }]} text={label} />
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  grid: { flexDirection: "row", flexWrap: "wrap", rowGap: 14 },
  cell: { width: "33.33%", gap: 2, paddingRight: 6 },
  figure: { flexDirection: "row", alignItems: "flex-end", gap: 2 },
  value: { fontSize: 22, lineHeight: 26, fontWeight: "900", letterSpacing: -0.5 },
  // Stands on the value's baseline, which layout can't see through a box that shrinks its text.
  unit: { flexShrink: 0, marginBottom: 2, fontSize: 11, lineHeight: 14, fontWeight: "800" },
  label: { fontSize: 11.5, lineHeight: 15, fontWeight: "600" },
});
