import { StyleSheet, Text } from "react-native";

import { ReportColor } from "@/components/analysis/reportTone";
import { useI18n } from "@/i18n/language";
import type { SleepSummary } from "@/lib/night/types";
import { useReportEraser } from "@/lib/sup/useReportEraser";
import { Pressable } from "@/ui/pressable";
import { Type } from "@/ui/type";

/** The last line of a report. */
export function EraserRow({ night }: { night: SleepSummary }) {
  const { t } = useI18n();
  const { erased, askToErase } = useReportEraser(night);
  if (erased) return <Text style={styles.text}>{t("reportErasedNote")}</Text>;
  if (!askToErase) return null;
  return (
    <Pressable accessibilityRole="button" hitSlop={8} onPress={askToErase} style={styles.link}>
      <Text style={[styles.text, styles.underlined]}>{t("reportEraseCta")}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  link: { alignSelf: "center", paddingVertical: 6 },
  text: { ...Type.caption, color: ReportColor.stageMuted, textAlign: "center" },
  underlined: { textDecorationLine: "underline" },
});
