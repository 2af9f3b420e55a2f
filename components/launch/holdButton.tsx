import { useState } from "react";
import { StyleSheet, Text, View } from "react-native";
import { Gesture, GestureDetector } from "react-native-gesture-handler";
import Animated, { type SharedValue, useAnimatedReaction, useAnimatedStyle } from "react-native-reanimated";
import { scheduleOnRN } from "react-native-worklets";

import { useI18n } from "@/i18n/language";
import { AppIcon } from "@/ui/appIcon";
import { LaunchColor } from "@/ui/motionKit";
import { Type } from "@/ui/type";

import { useHoldInput } from "./holdInput";

const FULL = 0.95;
const MOON = { ios: "moon.fill", android: "bedtime" } as const;

type HoldButtonProps = {
  /** From 0 to 1: how far the hold has come. */
  sleepy: SharedValue<number>;
  holding: boolean;
  onHold(started: boolean): void;
  onFull(): void;
};

/** Fills while a finger rests on it; the finger may wander. */
export function HoldButton({ sleepy, holding, onHold, onFull }: HoldButtonProps) {
  const { t } = useI18n();
  const [felt, setFelt] = useState(false);
  const otherInput = useHoldInput(onHold);
  const press = Gesture.LongPress()
    .runOnJS(true)
    .minDuration(90)
    .maxDistance(400)
    .shouldCancelWhenOutside(false)
    .onStart(() => onHold(true))
    .onFinalize(() => onHold(false));

  const becameFull = () => {
    setFelt(true);
    onFull();
  };
  useAnimatedReaction(
    () => sleepy.get() >= FULL,
    (full, before) => {
      if (full && before === false) scheduleOnRN(becameFull);
    },
  );
  const filled = useAnimatedStyle(() => ({
    transform: [{ translateX: `${Math.round(sleepy.get() * 100) - 100}%` }],
  }));

  const label = t(felt ? "lfxHoldFelt" : holding ? "lfxHolding" : "lfxHold");
  return (
    <GestureDetector gesture={press} touchAction="none" userSelect="none">
      <View accessible accessibilityRole="button" accessibilityLabel={label} {...otherInput} style={styles.button}>
        <Animated.View style={[styles.fill, filled]} />
        <View style={styles.content}>
          <AppIcon name={MOON} size={18} color={LaunchColor.gold} />
          <Text adjustsFontSizeToFit minimumFontScale={0.8} numberOfLines={2} style={styles.label}>
            {label}
          </Text>
        </View>
      </View>
    </GestureDetector>
  );
}

const styles = StyleSheet.create({
  button: {
    minHeight: 56,
    justifyContent: "center",
    paddingHorizontal: 16,
    paddingVertical: 8,
    borderRadius: 28,
    borderWidth: 1,
    borderColor: LaunchColor.line,
    backgroundColor: LaunchColor.card,
    overflow: "hidden",
  },
  fill: { ...StyleSheet.absoluteFill, backgroundColor: LaunchColor.line },
  content: { flexDirection: "row", alignItems: "center", justifyContent: "center", gap: 10 },
  label: { ...Type.bodyStrong, flexShrink: 1, color: LaunchColor.ink, textAlign: "center" },
});
