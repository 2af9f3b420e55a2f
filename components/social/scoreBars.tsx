import { StyleSheet, View } from "react-native";

import { sparkHeight } from "@/lib/social/boardRules";
import { usePalette } from "@/ui/theme";

/** Nothing for fewer than two scores. */
export function ScoreBars({ scores, accessibilityLabel }: { scores: readonly number[]; accessibilityLabel: string }) {
  const { brand } = usePalette();
  if (scores.length < 2) return null;
  return (
    <View accessibilityLabel={accessibilityLabel} accessibilityRole="image" accessible style={styles.band}>
      {scores.map((score, day) => (
        <View key={day} style={[styles.bar, { height: sparkHeight(score), backgroundColor: brand }]} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  band: { flexDirection: "row", alignItems: "flex-end", gap: 1, height: 14, opacity: 0.7, pointerEvents: "none" },
  bar: { width: 3, borderRadius: 1.5 },
});
