import { useEffect } from "react";
import { StyleSheet, Text, useWindowDimensions } from "react-native";
import Animated, { useAnimatedStyle, useSharedValue } from "react-native-reanimated";

import { useI18n } from "@/i18n/language";
import { clamp } from "@/lib/numbers/clamp";
import { spring, useReducedMotion } from "@/ui/animate";
import { Pressable } from "@/ui/pressable";
import { ScrollArea } from "@/ui/scrollArea";
import { DayColor, HomeType, NightColor } from "@/ui/tones";
import { TypeSize } from "@/ui/type";

import { HANDWRITING, Photo } from "./photo";
import type { PolaroidItem } from "./polaroids";

const DROP = { damping: 13, stiffness: 140, mass: 0.9 };

/** Drops into place when it first shows. */
export function BigPolaroid({ item, tilt, onClose }: { item: PolaroidItem; tilt: number; onClose: () => void }) {
  const { t } = useI18n();
  const window = useWindowDimensions();
  const width = Math.min(272, window.width - 88);
  const reduced = useReducedMotion();
  const drop = useSharedValue(reduced ? 1 : 0);
  useEffect(() => drop.set(reduced ? 1 : spring(1, DROP)), [drop, reduced]);
  const falling = useAnimatedStyle(() => {
    const left = 1 - drop.get();
    return {
      opacity: clamp(drop.get() / 0.3, 0, 1),
      transform: [{ translateY: -80 * left }, { rotate: `${tilt - 14 * left}deg` }, { scale: 1 - 0.14 * left }],
    };
  });

  return (
    <Animated.View accessibilityViewIsModal style={[styles.frame, { width, maxHeight: window.height - 96 }, falling]}>
      <ScrollArea bounces={false} showsVerticalScrollIndicator={false}>
        <Photo item={item} side={width - 24} />
        <Text numberOfLines={1} style={styles.caption}>
          {t(item.caption)}
        </Text>
        <Text style={[styles.line, styles.title]}>{`${item.emoji} ${t(item.title)}`}</Text>
        <Text style={[styles.line, styles.body]}>{t(item.body)}</Text>
        <Text numberOfLines={2} style={[styles.line, styles.says]}>{`“${item.says(t)}”`}</Text>
      </ScrollArea>
      <Pressable
        accessibilityLabel={t("bdxPolaClose")}
        accessibilityRole="button"
        hitSlop={10}
        onPress={onClose}
        style={({ pressed }) => [styles.close, pressed && styles.pressed]}
      >
        <Text aria-hidden style={styles.cross}>
          ✕
        </Text>
      </Pressable>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  frame: {
    padding: 12,
    paddingBottom: 18,
    borderRadius: 6,
    backgroundColor: DayColor.card,
    boxShadow: "0 12px 22px rgba(0,0,0,0.3)",
  },
  caption: { ...HANDWRITING, marginTop: 10, marginBottom: 4, fontSize: HomeType.headline + 1 },
  line: { marginTop: 6, marginHorizontal: 4 },
  title: { color: DayColor.ink, fontSize: HomeType.body + 1, fontWeight: "900", lineHeight: 22 },
  body: { color: DayColor.muted, fontSize: HomeType.caption + 1, fontWeight: "600", lineHeight: 20 },
  says: { color: DayColor.brand, fontSize: HomeType.caption, fontWeight: "800", lineHeight: 18 },
  close: {
    position: "absolute",
    top: -12,
    right: -12,
    width: 34,
    height: 34,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: 17,
    backgroundColor: NightColor.page,
  },
  pressed: { opacity: 0.8 },
  cross: { color: DayColor.card, fontSize: TypeSize.body, fontWeight: "900" },
});
