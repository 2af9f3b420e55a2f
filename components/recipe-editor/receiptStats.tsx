import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import type { RecipeMakerStats } from "@/lib/recipes/makerStats";
import { NO_FIGURE } from "@/lib/reviews/wording";
import { FitText } from "@/ui/fitText";

import { ReceiptColor } from "./receiptLook";

export function ReceiptStats({ stats }: { stats: RecipeMakerStats }) {
  const { t, formatCountK } = useI18n();
  const count = (value: number | null) => (value === null ? NO_FIGURE : formatCountK(value));
  const columns = [
    { label: t("rcpxStatRecipes"), value: count(stats.recipes) },
    { label: t("rcpxStatAdopted"), value: count(stats.adopters) },
    { label: t("rcpxStatSlept"), value: t("rcpxStatHours", { value0: count(stats.sleepHours) }) },
  ];
  return (
    <View style={styles.row}>
      {columns.map(({ label, value }, place) => (
        <View key={label} accessible style={[styles.column, place > 0 && styles.divided]}>
          <FitText style={styles.value} text={value} />
          <Text numberOfLines={1} style={styles.label}>
            {label}
          </Text>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row" },
  column: { flex: 1, gap: 2, paddingHorizontal: 2 },
  divided: { borderLeftWidth: StyleSheet.hairlineWidth, borderLeftColor: ReceiptColor.faint },
  value: {
    fontSize: 17,
    fontWeight: "700",
    fontVariant: ["tabular-nums"],
    letterSpacing: -0.3,
    color: ReceiptColor.ink,
    textAlign: "center",
  },
  label: {
    fontSize: 8.5,
    fontWeight: "700",
    letterSpacing: 1.4,
    color: ReceiptColor.grey,
    textAlign: "center",
    textTransform: "uppercase",
  },
});
