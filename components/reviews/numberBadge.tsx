import { StyleSheet, Text, View } from "react-native";

import type { StackTone } from "@/ui/stackedCards";
import { Type } from "@/ui/type";

export function NumberBadge({ number, palette }: { number: number; palette: StackTone }) {
  return (
    <View style={[styles.badge, { backgroundColor: palette.ink }]}>
      <Text style={[Type.microStrong, { color: palette.fill }]}>{number}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  badge: { alignItems: "center", justifyContent: "center", width: 24, height: 24, borderRadius: 12 },
});
