import { StyleSheet, Text, View } from "react-native";

import { Note } from "@/ui/text";
import { usePalette } from "@/ui/theme";
import { RevozInk } from "@/ui/tones";
import { Type } from "@/ui/type";

export function Stat({ value, label, highlight = false }: { value: string; label: string; highlight?: boolean }) {
  const { text } = usePalette();
  return (
    <View accessible style={styles.stat}>
      <Text numberOfLines={1} style={[styles.value, { color: highlight ? RevozInk.gold : text }]}>
        {value}
      </Text>
      <Note numberOfLines={1}>{label}</Note>
    </View>
  );
}

const styles = StyleSheet.create({
  stat: { flex: 1, alignItems: "center" },
  value: { ...Type.heading, fontVariant: ["tabular-nums"] },
});
