import { StyleSheet, Text, View } from "react-native";

import { type TranslationKey, useI18n } from "@/i18n/language";
import type { SleepSummary } from "@/lib/night/types";
import { type NightFact, nightFacts } from "@/lib/summary/nightFacts";
import { FitText } from "@/ui/fitText";
import { GlassCard, GlassInk } from "@/ui/glass";
import { Type } from "@/ui/type";

const LOOKS: Record<NightFact["key"], { mark: string; label: TranslationKey; minutes?: true }> = {
  latency: { mark: "⏳", label: "reportLatency", minutes: true },
  efficiency: { mark: "⚡", label: "reportEfficiencyShort" },
  snore: { mark: "💤", label: "rpxSnoreTotal", minutes: true },
  quiet: { mark: "🤫", label: "reportQuiet" },
};

export function FactCards({ night }: { night: SleepSummary }) {
  return (
    <View style={styles.row}>
      {nightFacts(night).map((fact) => (
        <FactCard key={fact.key} fact={fact} />
      ))}
    </View>
  );
}

function FactCard({ fact: { key, value, good } }: { fact: NightFact }) {
  const { t } = useI18n();
  const { mark, label, minutes } = LOOKS[key];
  const text = value === null ? "—" : minutes ? t("reportMinutes", { value0: value }) : `${value}%`;
  return (
    <GlassCard padding={10} radius={18} style={styles.card}>
      <View aria-hidden style={styles.top}>
        <Text style={styles.mark}>{mark}</Text>
        {good !== null && <View style={[styles.dot, !good && styles.watch]} />}
      </View>
      <FitText style={styles.value} text={text} />
      <FitText style={styles.label} text={t(label)} />
    </GlassCard>
  );
}

const ink = GlassInk.light;

const styles = StyleSheet.create({
  row: { flexDirection: "row", gap: 8 },
  card: { flex: 1, minWidth: 0, gap: 1 },
  top: { flexDirection: "row", alignItems: "center", justifyContent: "space-between" },
  mark: { fontSize: 16, lineHeight: 20 },
  dot: { width: 7, height: 7, borderRadius: 4, backgroundColor: "#4FAE6A" },
  watch: { backgroundColor: "#E08A2E" },
  value: { ...Type.subheading, ...Type.figure, color: ink.text },
  label: { ...Type.micro, color: ink.muted },
});
