import { StyleSheet, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { offsetLabel, presentStages, recordClock, REPORT_STAGE_LABELS, reportDuration } from "@/lib/health/reportTexts";
import type { SourceReport } from "@/lib/health/sourceReport";
import { Tag } from "@/ui/chip";
import { Divider } from "@/ui/listRow";
import { ErrorText, Note, Paragraph, Subheading } from "@/ui/text";
import { usePalette } from "@/ui/theme";
import { Type } from "@/ui/type";

import { REPORT_STAGE_COLORS, StageTimeline } from "./stageTimeline";
import { Spread, WellnessCard } from "./wellnessKit";

type SourceProps = { source: SourceReport };

export function HeroCard({ source }: SourceProps) {
  const { t, formatDate } = useI18n();
  const { start, end, endOffsetMinutes, sleepMs } = source;
  const window = [start, end].map((instant) => recordClock(instant, endOffsetMinutes, formatDate)).join(" – ");
  return (
    <WellnessCard>
      <Spread>
        <Note style={styles.fill}>{t("healthReportTimeAsleep")}</Note>
        <Tag label={t("healthPrivate")} />
      </Spread>
      <Paragraph style={Type.display}>{reportDuration(sleepMs, t)}</Paragraph>
      <Paragraph muted>{source.source.name}</Paragraph>
      <Divider />
      <View>
        <Paragraph muted>{t("healthReportRecordedWindow")}</Paragraph>
        <Paragraph style={Type.subheading}>{window}</Paragraph>
      </View>
      <Note>{t("healthReportTimeZone", { value0: offsetLabel(endOffsetMinutes) })}</Note>
    </WellnessCard>
  );
}

export function StagesCard({ source }: SourceProps) {
  const { t } = useI18n();
  const palette = usePalette();
  return (
    <WellnessCard>
      <Subheading>{t("healthReportStages")}</Subheading>
      {source.timeline.length === 0 ? (
        <Paragraph muted>{t("healthReportNoStages")}</Paragraph>
      ) : (
        <>
          <StageTimeline source={source} />
          <Note>{t("healthReportStagesExplanation")}</Note>
          {presentStages(source).map((stage) => (
            <DurationRow
              key={stage}
              dot={palette[REPORT_STAGE_COLORS[stage]]}
              label={t(REPORT_STAGE_LABELS[stage])}
              ms={source.stageMs[stage]}
            />
          ))}
        </>
      )}
      {source.inBedMs !== null && <DurationRow label={t("healthReportInBed")} ms={source.inBedMs} />}
      {source.includesManual && <Note>{t("healthReportManualNotice")}</Note>}
    </WellnessCard>
  );
}

function DurationRow({ dot, label, ms }: { dot?: string; label: string; ms: number }) {
  const { t } = useI18n();
  return (
    <Spread>
      {dot ? <View style={[styles.dot, { backgroundColor: dot }]} /> : null}
      <Paragraph style={styles.fill}>{label}</Paragraph>
      <Paragraph style={styles.duration}>{reportDuration(ms, t)}</Paragraph>
    </Spread>
  );
}

export function AnalysisCard({ source }: SourceProps) {
  const { t, formatNumber } = useI18n();
  const { stageMs, sleepMs, awakeBouts, awakeMs, unclassifiedMs } = source;
  const missing = t("healthReportNotRecorded");
  const share = (ms: number) =>
    sleepMs ? formatNumber(ms / sleepMs, { style: "percent", maximumFractionDigits: 1 }) : missing;
  return (
    <WellnessCard>
      <Paragraph muted>{t("healthReportAnalysisExplanation")}</Paragraph>
      <View style={styles.grid}>
        {stageMs.deep > 0 && <Figure label={t("healthReportDeepShare")} value={share(stageMs.deep)} />}
        {stageMs.rem > 0 && <Figure label={t("healthReportRemShare")} value={share(stageMs.rem)} />}
        <Figure label={t("healthReportAwakeBouts")} value={awakeBouts === null ? missing : formatNumber(awakeBouts)} />
        <Figure label={t("healthReportAwakeDuration")} value={reportDuration(awakeMs, t)} />
      </View>
      <Note>{t("healthReportAwakeExplanation")}</Note>
      {unclassifiedMs > 0 && (
        <Note>{t("healthReportUnclassified", { value0: reportDuration(unclassifiedMs, t) })}</Note>
      )}
      {source.hasConflicts && <ErrorText lasting>{t("healthReportConflicts")}</ErrorText>}
    </WellnessCard>
  );
}

function Figure({ label, value }: { label: string; value: string }) {
  return (
    <View accessible style={styles.figure}>
      <Note>{label}</Note>
      <Paragraph style={styles.value}>{value}</Paragraph>
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  dot: { width: 8, height: 8, borderRadius: 4 },
  duration: { ...Type.bodyStrong, fontVariant: ["tabular-nums"] },
  grid: { flexDirection: "row", flexWrap: "wrap", gap: 16, paddingVertical: 6 },
  figure: { flexBasis: "43%", flexGrow: 1, justifyContent: "space-between", gap: 2 },
  value: { ...Type.heading, ...Type.figure },
});
