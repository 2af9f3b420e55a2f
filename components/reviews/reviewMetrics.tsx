import { Text, View } from "react-native";

import { useThemeStyles } from "@/ui/theme";

import { reviewStyles } from "./reviewStyles";

export function ReviewMetrics({ metrics }: { metrics: readonly { value: string; label: string }[] }) {
  const styles = useThemeStyles(reviewStyles);
  return (
    <View style={styles.metrics}>
      {metrics.map(({ value, label }) => (
        <View key={label} style={styles.metric}>
          <Text style={styles.value}>{value}</Text>
          <Text style={styles.small}>{label}</Text>
        </View>
      ))}
    </View>
  );
}
