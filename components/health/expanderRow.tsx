import { StyleSheet } from "react-native";

import { Pressable } from "@/ui/pressable";
import { Paragraph } from "@/ui/text";
import { usePalette } from "@/ui/theme";
import { ButtonMetrics, Type } from "@/ui/type";

type ExpanderRowProps = { label: string; expanded: boolean; onChange: (expanded: boolean) => void };

export function ExpanderRow({ label, expanded, onChange }: ExpanderRowProps) {
  const { brand } = usePalette();
  return (
    <Pressable
      accessibilityLabel={label}
      accessibilityRole="button"
      accessibilityState={{ expanded }}
      onPress={() => onChange(!expanded)}
      style={styles.row}
    >
      <Paragraph style={styles.label}>{label}</Paragraph>
      <Paragraph style={[Type.heading, { color: brand }]}>{expanded ? "−" : "+"}</Paragraph>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: 12, minHeight: ButtonMetrics.touchTarget },
  label: { ...Type.bodyStrong, flex: 1 },
});
