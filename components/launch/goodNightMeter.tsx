import { useEffect, useState } from "react";
import { StyleSheet, Text, View } from "react-native";
import Animated, { type SharedValue, useAnimatedReaction, useAnimatedStyle } from "react-native-reanimated";
import { scheduleOnRN } from "react-native-worklets";

import { useI18n } from "@/i18n/language";
import { announce } from "@/ui/announce";
import { LaunchColor, Pop } from "@/ui/motionKit";
import { Type } from "@/ui/type";

type GoodNightMeterProps = {
  /** From 0 to 100; a spring may swing it a little over. */
  love: SharedValue<number>;
  levelled: boolean;
};

export function GoodNightMeter({ love, levelled }: GoodNightMeterProps) {
  const filled = useAnimatedStyle(() => ({ transform: [{ translateX: `${Math.min(100, love.get()) - 100}%` }] }));
  return (
    <View style={styles.card}>
      <View style={styles.row}>
        <MeterLabel love={love} />
        {levelled && <LevelBadge />}
      </View>
      <View style={styles.track}>
        <Animated.View style={[styles.fill, filled]} />
      </View>
    </View>
  );
}

/** A component of its own, so that a change of the percentage re-renders only this text. */
function MeterLabel({ love }: { love: SharedValue<number> }) {
  const { t } = useI18n();
  const [percent, setPercent] = useState(() => Math.round(love.get()));
  useAnimatedReaction(
    () => Math.min(100, Math.round(love.get())),
    (now, before) => {
      if (now !== before) scheduleOnRN(setPercent, now);
    },
  );
  const text = t("lfxPetMeter", { value0: percent });
  return (
    <View
      accessible
      accessibilityRole="progressbar"
      accessibilityLabel={text}
      accessibilityValue={{ min: 0, max: 100, now: percent }}
      style={styles.label}
    >
      <Text numberOfLines={1} style={styles.labelText}>
        {text}
      </Text>
    </View>
  );
}

function LevelBadge() {
  const { t } = useI18n();
  const text = t("lfxPetLevelUp");
  useEffect(() => announce(text), [text]);
  return (
    <Pop style={styles.badge}>
      <Text numberOfLines={1} style={styles.badgeText}>
        {text}
      </Text>
    </Pop>
  );
}

const styles = StyleSheet.create({
  card: { gap: 10, paddingHorizontal: 16, paddingVertical: 14, borderRadius: 20, backgroundColor: LaunchColor.card },
  // As high as the badge, so that the card doesn't grow with it.
  row: { minHeight: 24, flexDirection: "row", alignItems: "center", justifyContent: "space-between", gap: 8 },
  label: { flexShrink: 1 },
  labelText: { ...Type.captionStrong, color: LaunchColor.ink, fontVariant: ["tabular-nums"] },
  badge: { paddingHorizontal: 10, paddingVertical: 4, borderRadius: 999, backgroundColor: LaunchColor.gold },
  badgeText: { ...Type.microStrong, color: LaunchColor.onGold },
  track: { height: 10, borderRadius: 5, overflow: "hidden", backgroundColor: LaunchColor.line },
  fill: { height: 10, borderRadius: 5, backgroundColor: LaunchColor.gold },
});
