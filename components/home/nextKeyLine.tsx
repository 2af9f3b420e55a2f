import { StyleSheet, Text } from "react-native";

import { useI18n } from "@/i18n/language";
import { soonestKeyPoint } from "@/lib/home/soonestKeyPoint";
import { blockLabel } from "@/lib/life/lifeCopy";
import type { LifePlan, LifePlanKey } from "@/lib/life/lifePlan";
import { minuteOfDay } from "@/lib/time/clockTime";
import { Pressable } from "@/ui/pressable";
import { HomeSurface } from "@/ui/theme";
import { Type } from "@/ui/type";

type NextKeyLineProps = { plans: readonly LifePlan[]; now: Date; onOpen(key: LifePlanKey): void };

export function NextKeyLine({ plans, now, onOpen }: NextKeyLineProps) {
  const { t } = useI18n();
  const point = soonestKeyPoint(plans, minuteOfDay(now));
  if (!point) return null;
  const { key, block } = point;
  const { icon, label } = blockLabel(t, block);
  const name = block.kind === "winddown" ? t("lifxKeyWinddown") : label;
  const text = t("lifxNextKey", { value0: block.time, value1: `${icon} ${name}` });
  return (
    <Pressable
      accessibilityLabel={text}
      accessibilityRole="button"
      hitSlop={6}
      onPress={() => onOpen(key)}
      style={({ pressed }) => [styles.line, pressed && styles.pressed]}
    >
      <Text numberOfLines={1} style={styles.text}>
        {text} ›
      </Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  line: { paddingTop: 2, paddingHorizontal: 16, paddingBottom: 12 },
  pressed: { opacity: 0.7 },
  text: { ...Type.captionStrong, color: HomeSurface.nightMuted },
});
