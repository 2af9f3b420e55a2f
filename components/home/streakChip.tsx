import { useEffect } from "react";
import { StyleSheet, Text } from "react-native";
import Animated, { useAnimatedStyle, useSharedValue } from "react-native-reanimated";

import { useI18n } from "@/i18n/language";
import type { WeekDot } from "@/lib/habits/streaks";
import { after, inTurn, spring, timing, useReducedMotion } from "@/ui/animate";
import { AppIcon } from "@/ui/appIcon";
import { usePalette } from "@/ui/theme";
import { Type } from "@/ui/type";

type StreakChipProps = { streak: number; week: readonly WeekDot[]; celebrate?: boolean };

export function StreakChip({ streak, week, celebrate = false }: StreakChipProps) {
  const { t } = useI18n();
  const palette = usePalette();
  const reduced = useReducedMotion();
  const scale = useSharedValue(1);
  const bounce = useAnimatedStyle(() => ({ transform: [{ scale: scale.get() }] }));
  useEffect(() => {
    if (!celebrate || reduced) return;
    scale.set(after(350, inTurn(timing(1.18, 150), spring(1, { damping: 7, stiffness: 240 }))));
  }, [celebrate, reduced, scale]);

  const running = streak > 0;
  const text = running ? t("homeStreakDays", { value0: streak }) : t("homeStreakStart");
  const thisWeek = t("homeStreakWeek", { value0: week.filter(({ active }) => active).length });
  return (
    <Animated.View
      accessibilityLabel={`${text}, ${thisWeek}`}
      accessible
      style={[styles.pill, { backgroundColor: palette.card }, bounce]}
    >
      <AppIcon color={running ? undefined : palette.textMuted} name="streak" selected={running} size={16} />
      <Text numberOfLines={1} style={[Type.microStrong, { color: palette.text }]}>
        {text}
      </Text>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  pill: { flexDirection: "row", alignItems: "center", gap: 4, minHeight: 30, paddingHorizontal: 10, borderRadius: 999 },
});
