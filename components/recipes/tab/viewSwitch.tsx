import { useState } from "react";
import { StyleSheet, Text, View } from "react-native";
import Animated, { useAnimatedStyle } from "react-native-reanimated";

import { useI18n } from "@/i18n/language";
import { easeOutCubic, timing, useFollowing } from "@/ui/animate";
import { Pressable } from "@/ui/pressable";
import { usePalette } from "@/ui/theme";
import { useRevozTone } from "@/ui/tones";
import { ButtonMetrics, touchSlop, Type } from "@/ui/type";

const INSET = 3;
const HEIGHT = 40;

const RECIPE_TAB_VIEWS = [
  { id: "discover", label: "myrxDiscover" },
  { id: "mine", label: "myrxMine" },
] as const;

export type RecipeTabView = (typeof RECIPE_TAB_VIEWS)[number]["id"];
export type ViewSwitchProps = { view: RecipeTabView; onChange: (view: RecipeTabView) => void };

export function ViewSwitch({ view, onChange }: ViewSwitchProps) {
  const { t } = useI18n();
  const { card, textMuted } = usePalette();
  const { chip } = useRevozTone();
  const [trackWidth, setTrackWidth] = useState(0);
  const width = Math.max(0, trackWidth - 2 * INSET) / RECIPE_TAB_VIEWS.length;
  const place = RECIPE_TAB_VIEWS.findIndex(({ id }) => id === view);
  const shift = useFollowing(place * width, (to) => timing(to, 240, easeOutCubic));
  const sliding = useAnimatedStyle(() => ({ transform: [{ translateX: shift.get() }] }));
  return (
    <View
      accessibilityLabel={t("recipeTab")}
      accessibilityRole="tablist"
      // A tab that is out of sight has no width; the thumb keeps its place meanwhile.
      onLayout={({ nativeEvent }) => setTrackWidth(nativeEvent.layout.width || trackWidth)}
      style={[styles.track, { backgroundColor: card }]}
    >
      {width > 0 && <Animated.View style={[styles.thumb, { width, backgroundColor: chip.fill }, sliding]} />}
      {RECIPE_TAB_VIEWS.map(({ id, label }) => (
        <Pressable
          key={id}
          accessibilityLabel={t(label)}
          accessibilityRole="tab"
          accessibilityState={{ selected: id === view }}
          hitSlop={touchSlop(HEIGHT)}
          onPress={() => onChange(id)}
          style={({ pressed }) => [styles.segment, pressed && id !== view && styles.pressed]}
        >
          <Text numberOfLines={1} style={[Type.labelCompact, { color: id === view ? chip.ink : textMuted }]}>
            {t(label)}
          </Text>
        </Pressable>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  track: { flexDirection: "row", padding: INSET, borderRadius: ButtonMetrics.radius },
  thumb: {
    position: "absolute",
    top: INSET,
    bottom: INSET,
    left: INSET,
    borderRadius: ButtonMetrics.radius,
    pointerEvents: "none",
  },
  segment: { flex: 1, alignItems: "center", justifyContent: "center", minHeight: HEIGHT },
  pressed: { opacity: 0.7 },
});
