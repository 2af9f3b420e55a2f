import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { FEELINGS } from "@/lib/recipes/feelings";
import { helpedCount, REPORT_FEELINGS, type ReportSummary } from "@/lib/recipes/reports";
import type { RecipeTone } from "@/lib/recipes/useRecipePage";
import { FitText } from "@/ui/fitText";
import type { Palette } from "@/ui/theme";
import { useToneStyles } from "@/ui/tones";
import { Type } from "@/ui/type";

export function FeelingSummary({ summary, tone }: { summary: ReportSummary; tone: RecipeTone }) {
  const { t } = useI18n();
  const styles = useToneStyles(tone, createStyles);
  const { total, feelings } = summary;
  const helped = helpedCount(summary);
  const felt = REPORT_FEELINGS.filter((id) => feelings[id] > 0);
  return (
    <View style={styles.box}>
      <FitText
        minScale={0.85}
        style={styles.line}
        text={t(helped > 0 ? "rvwxSummary" : "rvwxSummaryUsed", { value0: total, value1: helped })}
      />
      {felt.length > 0 && (
        <>
          <View style={styles.bar}>
            {felt.map((id) => (
              <View key={id} style={{ flex: feelings[id], backgroundColor: FEELINGS[id].color }} />
            ))}
          </View>
          <View style={styles.counts}>
            {REPORT_FEELINGS.map((id) => (
              <Text
                key={id}
                accessibilityLabel={t("rvwxCountA11y", { value0: t(FEELINGS[id].label), value1: feelings[id] })}
                style={styles.count}
              >
                {`${FEELINGS[id].emoji} ${feelings[id]}`}
              </Text>
            ))}
          </View>
        </>
      )}
    </View>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    box: { gap: 10, padding: 14, borderRadius: 16, backgroundColor: palette.lavender },
    line: { ...Type.bodyStrong, color: palette.text },
    bar: { flexDirection: "row", gap: 2, height: 8, overflow: "hidden", borderRadius: 4 },
    counts: { flexDirection: "row", justifyContent: "space-between" },
    count: { ...Type.captionStrong, color: palette.text },
  });
