import { StyleSheet, Text } from "react-native";

import { ReportColor } from "@/components/analysis/reportTone";
import { useI18n } from "@/i18n/language";
import type { SleepSummary } from "@/lib/night/types";
import type { NightTrend } from "@/lib/reviews/periodFigures";
import { GlassCard } from "@/ui/glass";
import { Type } from "@/ui/type";

import { NightRow } from "./nightRow";

type NightRowsProps = {
  nights: readonly SleepSummary[];
  trends: ReadonlyMap<string, NightTrend>;
  limit: number | null;
};

export function NightRows({ nights, trends, limit }: NightRowsProps) {
  const { t } = useI18n();
  return (
    <GlassCard padding={0} style={styles.card} tone="dark">
      {nights.length === 0 && <Text style={styles.empty}>{t("noSavedNightYet")}</Text>}
      {nights.slice(0, limit ?? undefined).map((night, place) => (
        <NightRow key={night.sessionId} first={place === 0} night={night} trend={trends.get(night.sessionId)} />
      ))}
    </GlassCard>
  );
}

const styles = StyleSheet.create({
  card: { overflow: "hidden" },
  empty: { ...Type.body, padding: 24, color: ReportColor.stageMuted, textAlign: "center" },
});
