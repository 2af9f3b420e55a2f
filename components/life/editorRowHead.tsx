import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { blockLabel, LIFE_WARNING_COPY, ownAmountText } from "@/lib/life/lifeCopy";
import { isRule, sameLifeBlock } from "@/lib/life/lifePlan";
import type { LifeWarning } from "@/lib/life/lifeRules";
import type { PlanEditorRow } from "@/lib/life/planRows";
import { Tag } from "@/ui/chip";
import { Pressable } from "@/ui/pressable";
import { NightColor } from "@/ui/tones";
import { Type } from "@/ui/type";

import { LifeColor, look } from "./lifeLook";

type EditorRowHeadProps = { row: PlanEditorRow; warning: LifeWarning | null; opened: boolean; onPress: () => void };

export function EditorRowHead({ row: { block, base }, warning, opened, onPress }: EditorRowHeadProps) {
  const { t } = useI18n();
  const { icon, label } = blockLabel(t, block);
  const amount = ownAmountText(t, block);
  const detail = [amount, warning && `⚠️ ${t(LIFE_WARNING_COPY[warning])}`].filter(Boolean).join(" · ");
  const badge = base ? !sameLifeBlock(block, base) && t("lpexAdjusted") : t("lpexAdded");
  return (
    <Pressable
      accessibilityLabel={t("lpexRowEdit", { value0: [block.time, label, amount].filter(Boolean).join(" ") })}
      accessibilityRole="button"
      accessibilityState={{ expanded: opened }}
      onPress={onPress}
      style={styles.head}
    >
      <Text style={[look.time, base && base.time !== block.time && styles.highlight]}>{block.time}</Text>
      <View style={[styles.icon, isRule(block) && styles.rule]}>
        <Text style={Type.caption}>{icon}</Text>
      </View>
      <View style={look.fill}>
        <View style={look.wrap}>
          <Text style={[styles.title, isRule(block) && styles.highlight]}>{label}</Text>
          {badge ? <Tag fill={LifeColor.goldFill} ink={LifeColor.gold} label={badge} style={styles.badge} /> : null}
        </View>
        {detail ? <Text style={[look.nightNote, warning && styles.warning]}>{detail}</Text> : null}
      </View>
      <Text style={look.nightText}>{opened ? "⌃" : "⌄"}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: "row", alignItems: "center", gap: 8, minHeight: 48, paddingVertical: 6 },
  icon: {
    width: 30,
    height: 30,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: 15,
    backgroundColor: LifeColor.inset,
  },
  rule: { backgroundColor: LifeColor.amberFill },
  title: { ...Type.captionStrong, flexShrink: 1, color: NightColor.ink },
  badge: { paddingHorizontal: 8, paddingVertical: 1 },
  highlight: { color: LifeColor.gold },
  warning: { color: LifeColor.amber },
});
