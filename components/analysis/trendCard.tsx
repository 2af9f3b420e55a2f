import { StyleSheet, Text, View } from "react-native";

import { type TranslationKey, useI18n } from "@/i18n/language";
import { scoreTrend, TREND_NIGHTS } from "@/lib/analysis/nightView";
import {
  compareWithRecent,
  type ComparedKey,
  type ComparisonRow,
  MIN_BASELINE_NIGHTS,
  previousNights,
} from "@/lib/analysis/recentNights";
import { formatHm } from "@/lib/night/nightTimes";
import type { SleepSummary } from "@/lib/night/types";
import { MINUTE } from "@/lib/time/durations";
import { FitText } from "@/ui/fitText";
import { Type } from "@/ui/type";

import { Card } from "./reportCard";
import { type CardTone, cardTone } from "./reportTone";
import { ScoreTrendChart } from "./scoreTrendChart";

const TREND_ROW_LABELS: Record<ComparedKey, TranslationKey> = {
  score: "sleepScore",
  sleep: "reportSleptFor",
  efficiency: "reportEfficiencyShort",
  latency: "reportLatency",
};

type NightCardProps = { night: SleepSummary; nights: readonly SleepSummary[]; dark?: boolean };

/** The night against the last ones. */
export function TrendCard({ night, nights, dark = true }: NightCardProps) {
  const { t } = useI18n();
  const tone = cardTone(dark);
  const points = scoreTrend(night, nights);
  const comparison = compareWithRecent(night, nights);
  const missing = Math.max(1, MIN_BASELINE_NIGHTS - previousNights(night, nights).length);
  return (
    <Card
      dark={dark}
      title={t("summaryTrendTitle", { value0: TREND_NIGHTS })}
      sub={comparison ? t("rpxVsTitle", { value0: comparison.basis }) : undefined}
    >
      {points.length >= 2 ? <ScoreTrendChart points={points} dark={dark} /> : null}
      {comparison ? (
        <ComparisonTable rows={comparison.rows} tone={tone} />
      ) : (
        <Text style={[Type.caption, { color: tone.muted }]}>
          {t(missing === 1 ? "rpxTrendNeedMoreOne" : "rpxTrendNeedMore", { value0: missing })}
        </Text>
      )}
    </Card>
  );
}

function ComparisonTable({ rows, tone }: { rows: readonly ComparisonRow[]; tone: CardTone }) {
  const { t, locale } = useI18n();
  const duration = (minutes: number) => formatHm(minutes * MINUTE, locale).label;
  const written = (key: ComparedKey, value: number) => {
    if (key === "sleep") return duration(value);
    if (key === "efficiency") return `${value}%`;
    return key === "latency" ? t("reportMinutes", { value0: value }) : String(value);
  };
  const difference = ({ key, delta }: ComparisonRow) => {
    if (delta === 0) return "0";
    const amount = Math.abs(delta);
    return `${delta > 0 ? "+" : "−"}${key === "sleep" ? duration(amount) : amount}`;
  };
  const colorOf = ({ better }: ComparisonRow) => (better === null ? tone.muted : better ? tone.good : tone.watch);

  return (
    <View>
      <View style={styles.row}>
        <View style={styles.name} />
        {[t("rpxColTonight"), t("rpxColAverage")].map((title) => (
          <Text key={title} style={[Type.tiny, styles.value, styles.right, { color: tone.muted }]}>
            {title}
          </Text>
        ))}
        <Text style={[Type.tiny, styles.delta, styles.right, { color: tone.muted }]}>±</Text>
      </View>
      {rows.map((row) => (
        <View key={row.key} style={[styles.row, styles.ruled, { borderTopColor: tone.line }]}>
          <Text numberOfLines={1} style={[Type.caption, styles.name, { color: tone.ink }]}>
            {t(TREND_ROW_LABELS[row.key])}
          </Text>
          {[
            { text: written(row.key, row.value), color: tone.ink, column: styles.value },
            { text: written(row.key, row.average), color: tone.muted, column: styles.value },
            { text: difference(row), color: colorOf(row), column: styles.delta },
          ].map(({ text, color, column }, place) => (
            <FitText key={place} text={text} boxStyle={[column, styles.end]} style={[styles.figure, { color }]} />
          ))}
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: 6, paddingVertical: 8 },
  ruled: { borderTopWidth: StyleSheet.hairlineWidth },
  name: { flex: 1.4, minWidth: 0 },
  value: { flex: 1 },
  delta: { flex: 0.9 },
  right: { textAlign: "right" },
  end: { alignItems: "flex-end", paddingRight: 2 },
  figure: { ...Type.captionStrong, fontVariant: ["tabular-nums"], textAlign: "right" },
});
