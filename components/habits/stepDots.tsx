import { StyleSheet, View } from "react-native";

import { progressDots } from "@/lib/companion/perch";
import { spokenAs } from "@/ui/spoken";
import { NightColor, RevozGold } from "@/ui/tones";

type StepDotsProps = { done: number; total: number; max?: number; label?: string };

export function StepDots({ done, total, max, label }: StepDotsProps) {
  return (
    <View {...spokenAs(label)} style={styles.row}>
      {progressDots(done, total, max).map((filled, place) => (
        <View key={place} style={[styles.dot, filled && styles.filled]} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", gap: 4 },
  dot: { width: 7, height: 7, borderRadius: 4, opacity: 0.3, backgroundColor: NightColor.accent },
  filled: { opacity: 1, backgroundColor: RevozGold.gold },
});
