import { StyleSheet, Text, View } from "react-native";

import { FitText } from "../fitText";
import type { StackTone } from "../stackedCards";
import { Type } from "../type";

export type Figure = { key: string; value: string; label: string };

export function FigureRow({ figures, palette }: { figures: readonly Figure[]; palette: StackTone }) {
  return (
    <View style={styles.row}>
      {figures.map(({ key, value, label }, place) => (
        <View key={key} style={[styles.figure, place > 0 && { borderLeftWidth: 1, borderLeftColor: palette.track }]}>
          <FitText text={value} style={[styles.value, { color: palette.ink }]} />
          <Text numberOfLines={2} style={[styles.label, { color: palette.muted }]}>
            {label}
          </Text>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row" },
  figure: { flex: 1, minWidth: 0, gap: 2, paddingHorizontal: 6 },
  value: { ...Type.heading, ...Type.figure, textAlign: "center" },
  label: { ...Type.micro, textAlign: "center" },
});
