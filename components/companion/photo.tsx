import { Image } from "expo-image";
import { Platform, StyleSheet, Text, type TextStyle, View } from "react-native";

import { DiagonalGradient } from "@/ui/diagonalGradient";
import { TypeSize } from "@/ui/type";

import type { PolaroidItem } from "./polaroids";

const BADGE_FILL = "rgba(255,255,255,0.85)";

/** A caption written on the frame; "casual" is a family of Android alone. */
export const HANDWRITING: TextStyle = {
  color: "#4A3E5C",
  fontWeight: "700",
  textAlign: "center",
  fontFamily: Platform.select({
    ios: "Chalkboard SE",
    web: 'casual, "Chalkboard SE", "Comic Sans MS", system-ui, sans-serif',
    default: "casual",
  }),
};

export function Photo({ item, side, small = false }: { item: PolaroidItem; side: number; small?: boolean }) {
  const [badge, inset, fontSize] = small ? [24, 6, TypeSize.micro] : [34, 10, 18];
  return (
    <DiagonalGradient aria-hidden colors={item.colors} style={[styles.photo, { width: side, height: side }]}>
      <Image
        accessibilityLabel=""
        cachePolicy="memory-disk"
        contentFit="cover"
        source={item.photo}
        style={StyleSheet.absoluteFill}
      />
      <View style={[styles.badge, { top: inset, left: inset, width: badge, height: badge, borderRadius: badge / 2 }]}>
        <Text allowFontScaling={false} style={{ fontSize }}>
          {item.emoji}
        </Text>
      </View>
    </DiagonalGradient>
  );
}

const styles = StyleSheet.create({
  photo: { borderRadius: 2, overflow: "hidden" },
  badge: { position: "absolute", alignItems: "center", justifyContent: "center", backgroundColor: BADGE_FILL },
});
