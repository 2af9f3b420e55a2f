import { StyleSheet, Text, View } from "react-native";

import { cardTone } from "@/components/analysis/reportTone";
import { useI18n } from "@/i18n/language";
import type { NightView } from "@/lib/analysis/nightView";
import { disruptionLabel } from "@/lib/night/nightTimes";
import { NO_FIGURE } from "@/lib/reviews/wording";
import { AppIcon, type AppIconProps } from "@/ui/appIcon";
import { FitText } from "@/ui/fitText";
import { GlassCard } from "@/ui/glass";
import { Subheading } from "@/ui/text";
import { Type } from "@/ui/type";

const tone = cardTone(false);
const COUNTED = ["snore", "movement", "talk", "cough"] as const;

const share = (percent: number | null) => (percent === null ? NO_FIGURE : `${percent}%`);

export function FiguresCard({ view: { latencyMin, efficiency, quiet, counts } }: { view: NightView }) {
  const { t } = useI18n();
  const figures: { icon: AppIconProps["name"]; value: string; label: string }[] = [
    {
      icon: "records",
      value: latencyMin === null ? NO_FIGURE : t("reportMinutes", { value0: latencyMin }),
      label: t("reportLatency"),
    },
    { icon: "goal", value: share(efficiency), label: t("reportEfficiencyShort") },
    { icon: { ios: "waveform", android: "graphic_eq" }, value: share(quiet), label: t("reportQuiet") },
    {
      icon: { ios: "chart.bar", android: "bar_chart" },
      value: t("reportTimes", { value0: counts.snore }),
      label: t("reportSnoreMarks"),
    },
  ];
  return (
    <GlassCard padding={0} style={styles.figures}>
      {figures.map(({ icon, value, label }, place) => (
        <View key={label} style={[styles.cell, place > 0 && styles.ruled]}>
          <AppIcon color={tone.accent} name={icon} size={18} />
          <FitText boxStyle={styles.valueBox} style={styles.value} text={value} />
          <Text style={styles.label}>{label}</Text>
        </View>
      ))}
    </GlassCard>
  );
}

export function MarksCard({ counts }: Pick<NightView, "counts">) {
  const { t, locale } = useI18n();
  return (
    <GlassCard style={styles.card}>
      <Subheading style={styles.title}>
        {t("reportMarksTitle")}
        <Text style={styles.aside}> · {t("reportNotDiagnosis")}</Text>
      </Subheading>
      <View style={styles.counts}>
        {COUNTED.map((kind) => (
          <View key={kind} style={styles.cell}>
            <Text style={styles.count}>{counts[kind]}</Text>
            <Text style={styles.label}>{disruptionLabel(kind, locale)}</Text>
          </View>
        ))}
      </View>
    </GlassCard>
  );
}

const styles = StyleSheet.create({
  figures: { flexDirection: "row", paddingVertical: 16, paddingHorizontal: 4 },
  cell: { flex: 1, minWidth: 0, alignItems: "center", gap: 4, paddingHorizontal: 4 },
  ruled: { borderLeftWidth: 1, borderLeftColor: tone.line },
  valueBox: { maxWidth: "100%" },
  value: { ...Type.subheading, color: tone.ink, textAlign: "center" },
  label: { ...Type.tiny, color: tone.muted, textAlign: "center" },
  card: { gap: 12 },
  title: { ...Type.bodyStrong, color: tone.ink },
  aside: { ...Type.micro, color: tone.muted },
  counts: { flexDirection: "row" },
  count: { ...Type.heading, ...Type.figure, color: tone.ink },
});
