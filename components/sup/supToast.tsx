import { useEffect, useEffectEvent } from "react";
import { Platform, StyleSheet, Text, View } from "react-native";
import Animated, { cancelAnimation, useAnimatedStyle, useSharedValue } from "react-native-reanimated";
import { useSafeAreaInsets } from "react-native-safe-area-context";

import { useBalanceRise } from "@/lib/sup/useBalanceRise";
import { after, inTurn, timing } from "@/ui/animate";
import { announce } from "@/ui/announce";
import { RevozGold } from "@/ui/tones";
import { Type } from "@/ui/type";

const FADE_IN_MS = 220;
const HOLD_MS = 1600;
const FADE_OUT_MS = 260;
const TOAST_INK = "#4A3510";

/** Says over any screen how much SUP was just earned. */
export function SupToast() {
  const { top } = useSafeAreaInsets();
  const { rise, clear } = useBalanceRise();
  return (
    <View accessibilityLiveRegion="polite" style={[styles.layer, { top: top + 8 }]}>
      {rise && <Pill key={rise.id} onGone={clear} text={`+${rise.amount} SUP`} />}
    </View>
  );
}

function Pill({ text, onGone }: { text: string; onGone: () => void }) {
  const shown = useSharedValue(0);
  const gone = useEffectEvent(onGone);

  useEffect(() => {
    // iOS has no live regions.
    if (Platform.OS === "ios") announce(text);
    shown.set(inTurn(timing(1, FADE_IN_MS), after(HOLD_MS, timing(0, FADE_OUT_MS))));
    const timer = setTimeout(() => gone(), FADE_IN_MS + HOLD_MS + FADE_OUT_MS);
    return () => {
      clearTimeout(timer);
      cancelAnimation(shown);
    };
  }, [shown, text]);

  const slide = useAnimatedStyle(() => ({ opacity: shown.get(), transform: [{ translateY: 12 * (shown.get() - 1) }] }));
  return (
    <Animated.View style={[styles.pill, slide]}>
      <Text style={styles.text}>{text}</Text>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  layer: { position: "absolute", left: 0, right: 0, zIndex: 1000, alignItems: "center", pointerEvents: "none" },
  pill: {
    paddingHorizontal: 18,
    paddingVertical: 9,
    borderRadius: 999,
    backgroundColor: RevozGold.gold,
    boxShadow: "0 4px 12px rgba(0, 0, 0, 0.18)",
  },
  text: { ...Type.bodyStrong, color: TOAST_INK },
});
