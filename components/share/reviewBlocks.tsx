import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { greatestBy } from "@/lib/numbers/averages";
import { useInsightText } from "@/lib/reviews/insightText";
import type { InsightText } from "@/lib/reviews/types";
import type { RecordRow } from "@/lib/share/reviewFigures";

import { LongCard, SummaryRow } from "./longCard";
import { LongIcons } from "./longIcons";
import { LongColor, useLongTone } from "./longTone";
import { StackedBars } from "./stackedBars";

type Bar = { key: string | number; value: number; tick?: string };

type BarsProps = {
  title: string;
  /** What the bars measure. */
  measure: string;
  write: (value: number) => string;
  values: readonly Bar[];
};

/** A bar chart with its tallest bar marked and named. Each tick stands under the bar it names. */
export function Bars({ title, measure, write, values }: BarsProps) {
  const { muted, accent } = useLongTone();
  const tallest = greatestBy(values, ({ value }) => value);
  if (!tallest || tallest.value <= 0) return null;
  const bars = values.map(({ key, value }) => ({ key, parts: [{ color: LongColor.periodBar, value }] }));
  return (
    <LongCard
      icon={LongIcons.bars}
      right={<Text style={[styles.measure, { color: muted }]}>{measure}</Text>}
      title={title}
    >
      <View>
        <Labels color={accent} textOf={({ key, value }) => (key === tallest.key ? write(value) : "")} values={values} />
        <StackedBars bars={bars} highlight={tallest.key} />
        <Labels color={muted} textOf={({ tick }) => tick} values={values} />
      </View>
    </LongCard>
  );
}

type LabelsProps = { values: readonly Bar[]; color: string; textOf: (bar: Bar) => string | undefined };

/** A row of texts, each in the column of its bar. */
function Labels({ values, color, textOf }: LabelsProps) {
  return (
    <View style={styles.labels}>
      {values.map((bar) => (
        <View key={bar.key} style={styles.column}>
          {textOf(bar) ? <Text style={[styles.label, { color }]}>{textOf(bar)}</Text> : null}
        </View>
      ))}
    </View>
  );
}

export function RecordsCard({ rows }: { rows: readonly RecordRow[] }) {
  const { t } = useI18n();
  if (rows.length === 0) return null;
  return (
    <LongCard icon={LongIcons.rosette} title={t("rvxRecordsTitle")}>
      <View style={styles.records}>
        {rows.map(({ key, label, value }) => (
          <SummaryRow key={key} icon={LongIcons.star} label={label} value={value} />
        ))}
      </View>
    </LongCard>
  );
}

/** The first line is the verdict. */
export function VerdictCard({ lines }: { lines: readonly InsightText[] }) {
  const { t } = useI18n();
  const { ink } = useLongTone();
  const texts = lines.map(useInsightText()).filter(Boolean);
  if (texts.length === 0) return null;
  return (
    <LongCard icon="sparkles" title={t("scxAiTitle")}>
      {texts.map((text, place) => (
        <Text key={place} style={[place === 0 ? styles.verdict : styles.line, { color: ink }]}>
          {text}
        </Text>
      ))}
    </LongCard>
  );
}

const styles = StyleSheet.create({
  measure: { fontSize: 12, fontWeight: "600" },
  labels: { flexDirection: "row", gap: 2, marginVertical: 5 },
  column: { flex: 1, minWidth: 0, alignItems: "center" },
  // A month's name is wider than its bar.
  label: { width: 48, fontSize: 10.5, fontWeight: "600", textAlign: "center" },
  records: { gap: 8 },
  verdict: { fontSize: 16, lineHeight: 23, fontWeight: "800" },
  line: { fontSize: 13, lineHeight: 19, fontWeight: "600" },
});
