import { StyleSheet, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { recordClock } from "@/lib/health/reportTexts";
import { METRIC_TEXTS, plotDots, vitalFigures } from "@/lib/health/vitalFigures";
import type { VitalSeries } from "@/lib/health/vitals";
import { Note, Paragraph } from "@/ui/text";
import { type Palette, useThemeStyles } from "@/ui/theme";
import { Type } from "@/ui/type";

import { Spread, WellnessCard } from "./wellnessKit";

type VitalMetricCardProps = { series: VitalSeries; start: string; end: string; offset: number };

export function VitalMetricCard({ series, start, end, offset }: VitalMetricCardProps) {
  const { t, formatDate, formatNumber } = useI18n();
  const styles = useThemeStyles(createStyles);
  const { metric, points, source, includesManual } = series;
  const { label, unit, note } = METRIC_TEXTS[metric];
  const { total, mean, low, high } = vitalFigures(points);
  const counted = metric === "sleep_apnea_notification";
  const digits = { maximumFractionDigits: metric === "heart_rate" ? 0 : 2 };
  const withUnit = (value: number) =>
    t("healthVitalsValue", { value0: formatNumber(value, digits), value1: t(unit, { count: value }) });
  const clock = (instant: string) => recordClock(instant, offset, formatDate, { timeStyle: "short" });
  return (
    <WellnessCard>
      <Paragraph style={Type.bodyStrong}>{t(label)}</Paragraph>
      <View>
        <Paragraph style={[Type.title, Type.figure]}>{withUnit(counted ? total : mean)}</Paragraph>
        <Note>{t(counted ? "healthVitalsNotificationCount" : "healthVitalsSampleAverage")}</Note>
        <Note>{t("healthVitalsMeasurementSource", { value0: source.name })}</Note>
      </View>
      {!counted && (
        <>
          <Spread>
            <Note>{withUnit(low)}</Note>
            <Note>{withUnit(high)}</Note>
          </Spread>
          <View
            accessibilityLabel={t("healthVitalsPlotDescription", { value0: withUnit(low), value1: withUnit(high) })}
            accessibilityRole="image"
            accessible
            style={styles.plot}
          >
            {plotDots(points, { start, end }).map(({ at, left, bottom }) => (
              <View key={at} style={[styles.dot, { left: `${left}%`, bottom: `${bottom}%` }]} />
            ))}
          </View>
          <Spread>
            <Note>{clock(start)}</Note>
            <Note>{clock(end)}</Note>
          </Spread>
          <Note>
            {t("healthVitalsSamples", {
              value0: formatNumber(total),
              value1: formatNumber(points.length),
              count: total,
            })}
          </Note>
        </>
      )}
      {note && <Note>{t(note)}</Note>}
      {includesManual && <Note>{t("healthReportManualNotice")}</Note>}
    </WellnessCard>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    plot: { height: 72, borderRadius: 12, backgroundColor: palette.track },
    dot: { position: "absolute", width: 4, height: 4, borderRadius: 2, backgroundColor: palette.brand },
  });
