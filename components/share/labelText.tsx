import { StyleSheet, Text, View } from "react-native";

import { useLongTone } from "./longTone";

export function LabelText({ text }: { text: string }) {
  return <Text style={[styles.label, { color: useLongTone().muted }]}>{text}</Text>;
}

/** An entry of a legend. */
export function SummaryRowDot({ color, label }: { color: string; label: string }) {
  return (
    <View style={styles.entry}>
      <View style={[styles.dot, { backgroundColor: color }]} />
      <LabelText text={label} />
    </View>
  );
}

const styles = StyleSheet.create({
  label: { fontSize: 11.5, fontWeight: "700" },
  entry: { flexDirection: "row", alignItems: "center", gap: 4 },
  dot: { width: 8, height: 8, borderRadius: 4 },
});
