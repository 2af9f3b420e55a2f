import { Image, type ImageProps } from "expo-image";
import { StyleSheet, Text, View } from "react-native";

import { ProgressBar } from "@/ui/progressBar";

import { useLongTone } from "./longTone";

type ZoneRowProps = {
  color: string;
  name: string;
  detail?: string;
  value: string;
  /** From 0 to 1. */
  share: number;
  mascot?: ImageProps["source"];
};

/** A named share of a whole, with its bar. */
export function ZoneRow({ color, name, detail, value, share, mascot }: ZoneRowProps) {
  const { ink, muted, track } = useLongTone();
  return (
    <View style={styles.zone}>
      <View style={styles.head}>
        <View style={[styles.dot, { backgroundColor: color }]} />
        <Text numberOfLines={1} style={[styles.name, { color: ink }]}>
          {name}
        </Text>
        {detail ? (
          <Text numberOfLines={1} style={[styles.detail, { color: muted }]}>
            {detail}
          </Text>
        ) : null}
        <Text style={[styles.value, { color: ink }]}>{value}</Text>
      </View>
      <ProgressBar fill={color} height={10} progress={share} track={track} />
      {mascot ? <Image accessibilityLabel="" contentFit="contain" source={mascot} style={styles.mascot} /> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  zone: { gap: 6 },
  head: { flexDirection: "row", alignItems: "center", gap: 6 },
  dot: { width: 10, height: 10, borderRadius: 5 },
  name: { flex: 1, fontSize: 14, fontWeight: "800" },
  detail: { fontSize: 12, fontWeight: "600" },
  value: { minWidth: 58, fontSize: 14, fontWeight: "900", textAlign: "right" },
  mascot: { position: "absolute", right: "38%", bottom: 2, width: 40, height: 34 },
});
