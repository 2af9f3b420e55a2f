import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { COST_ITEMS } from "@/lib/insights/replyTexts";
import type { TypeInsight } from "@/lib/insights/typeInsight";
import { RECOMMENDED_HOURS } from "@/lib/insights/youData";
import { Note } from "@/ui/text";
import { type Palette, useThemeStyles } from "@/ui/theme";
import { Type } from "@/ui/type";

import { IconDot } from "./iconDot";
import { useReplyTones } from "./replyTones";

/** What the usual fixes cost, against sleep. */
export function CostCard({ costs, free }: Pick<TypeInsight, "costs" | "free">) {
  const { t } = useI18n();
  const styles = useThemeStyles(createStyles);
  const { warning, success } = useReplyTones();
  return (
    <>
      {costs.map(({ id, per, range }) => (
        <View key={id} style={styles.row}>
          <IconDot emoji={COST_ITEMS[id].icon} />
          <Text style={styles.label}>{t(COST_ITEMS[id].label)}</Text>
          <Text style={[Type.captionStrong, { color: warning.ink }]}>
            {t(per === "month" ? "aiexPerMonth" : "aiexPerOnce", { value0: range })}
          </Text>
        </View>
      ))}
      <View style={styles.row}>
        <View style={styles.rule} />
        <Note>{t("aiexVs")}</Note>
        <View style={styles.rule} />
      </View>
      <View style={[styles.row, styles.free, { backgroundColor: success.fill }]}>
        <IconDot emoji="😴" />
        <Text style={[styles.label, { color: success.ink }]}>
          {t("aiexSleepFree", { value0: RECOMMENDED_HOURS, value1: RECOMMENDED_HOURS + 1 })}
        </Text>
        <Text style={[Type.heading, { color: success.ink }]}>{free}</Text>
      </View>
      <Note>{t("aiexCostNote")}</Note>
    </>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    row: { flexDirection: "row", alignItems: "center", gap: 10 },
    label: { ...Type.captionStrong, flex: 1, color: palette.text },
    rule: { flex: 1, height: StyleSheet.hairlineWidth, backgroundColor: palette.line },
    free: { padding: 10, borderRadius: 16 },
  });
