import { useState } from "react";
import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import type { Href } from "@/lib/app/navigation";
import { GlassCard } from "@/ui/glass";
import { Pressable } from "@/ui/pressable";
import { NightColor } from "@/ui/tones";
import { ButtonMetrics, Type } from "@/ui/type";

import { LifeColor, look } from "./lifeLook";

/** Invites somebody who keeps no records of the day to plan one. */
export function PlanDayCard({ go }: { go: (target: Href) => void }) {
  const { t } = useI18n();
  const [expanded, setExpanded] = useState(false);
  return (
    <GlassCard padding={14} radius={20} tone="dark">
      <Pressable
        accessibilityLabel={`${t("rpxPlanDayLab")} · ${t("rpxPlanDayTitle")}`}
        accessibilityRole="button"
        accessibilityState={{ expanded }}
        onPress={() => setExpanded(!expanded)}
        style={[look.row, styles.target]}
      >
        <Text style={styles.tag}>{t("rpxPlanDayLab")}</Text>
        <Text numberOfLines={1} style={[look.fill, look.nightTitle]}>
          {t("rpxPlanDayTitle")}
        </Text>
        <Text style={look.nightText}>{expanded ? "⌃" : "⌄"}</Text>
      </Pressable>
      {expanded && (
        <View style={styles.body}>
          <Text style={look.nightText}>{t("rpxPlanDayBody")}</Text>
          <Text style={look.nightNote}>{t("rpxPlanDayLabNote")}</Text>
          <Pressable accessibilityRole="link" onPress={() => go("/life-plan")} style={[look.row, styles.target]}>
            <Text style={look.nightLink}>{t("rpxPlanDayCta")} ›</Text>
          </Pressable>
        </View>
      )}
    </GlassCard>
  );
}

const styles = StyleSheet.create({
  target: { minHeight: ButtonMetrics.touchTarget },
  tag: {
    ...Type.tiny,
    paddingHorizontal: 6,
    paddingVertical: 2,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: LifeColor.rail,
    color: NightColor.muted,
  },
  body: { gap: 6 },
});
