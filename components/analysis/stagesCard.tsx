import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { nightView } from "@/lib/analysis/nightView";
import { type Stage, stageMinutes } from "@/lib/analysis/stages";
import type { MeasuredStages } from "@/lib/health/useMeasuredStages";
import { formatHm } from "@/lib/night/nightTimes";
import type { SleepSummary } from "@/lib/night/types";
import { MINUTE } from "@/lib/time/durations";
import { AppIcon } from "@/ui/appIcon";
import { Pressable } from "@/ui/pressable";
import { Type } from "@/ui/type";

import { percent, SplitBar } from "./chart";
import { Hypnogram } from "./hypnogram";
import { measuredTexts } from "./measuredTexts";
import { STAGE_COLORS, STAGE_LABELS } from "./nightLegend";
import { Card, Dot } from "./reportCard";
import { cardTone } from "./reportTone";

const STAGE_ORDER: readonly Stage[] = ["deep", "light", "rem", "awake"];

const LACKS = {
  unconnected: "reportStagesNoSource",
  unmeasured: "reportStagesNone",
  loading: "reportStagesLoading",
  failed: "reportStagesFailed",
} as const;

type StagesCardProps = {
  night: SleepSummary;
  measured: MeasuredStages;
  dark?: boolean;
  onConnect: () => void;
};

export function StagesCard({ night, measured, dark = true, onConnect }: StagesCardProps) {
  const { stages } = measured;
  const { t, locale } = useI18n();
  const tone = cardTone(dark);
  const { short } = nightView(night);
  if (stages.length === 0 || short) return <NoStages dark={dark} measured={measured} onConnect={onConnect} />;

  const texts = measuredTexts();
  const minutes = stageMinutes(stages);
  const total = Math.max(
    1,
    STAGE_ORDER.reduce((sum, stage) => sum + minutes[stage], 0),
  );
  return (
    <Card dark={dark} title={t("reportStagesTitle")} sub={t(texts.title)}>
      <Hypnogram dark={dark} intervals={stages} night={night} />
      <SplitBar
        tone={tone}
        parts={STAGE_ORDER.map((stage) => ({
          key: stage,
          color: STAGE_COLORS[stage],
          share: minutes[stage] / total,
        }))}
      />
      <View style={styles.cells}>
        {STAGE_ORDER.map((stage) => (
          <View key={stage} style={styles.cell}>
            <Dot color={STAGE_COLORS[stage]} />
            <Text style={[Type.tiny, { color: tone.muted }]}>{t(STAGE_LABELS[stage])}</Text>
            <Text style={[Type.captionStrong, { color: tone.ink }]}>
              {formatHm(minutes[stage] * MINUTE, locale).label}
            </Text>
            <Text style={[Type.tiny, { color: tone.muted }]}>{percent(minutes[stage], total)}</Text>
          </View>
        ))}
      </View>
      <Text style={[Type.micro, { color: tone.muted }]}>{t(texts.note)}</Text>
    </Card>
  );
}

type NoStagesProps = { dark: boolean; measured: MeasuredStages; onConnect: () => void };

export function NoStages({ dark, measured: { lack, retry }, onConnect }: NoStagesProps) {
  const { t } = useI18n();
  const tone = cardTone(dark);
  const link = (label: string, onPress: () => void) => (
    <Pressable accessibilityRole="button" hitSlop={8} onPress={onPress} style={styles.link}>
      <Text style={[Type.captionStrong, { color: tone.accent }]}>{label}</Text>
    </Pressable>
  );
  return (
    <Card dark={dark} title={t("reportStagesTitle")}>
      <View style={[styles.panel, { borderColor: tone.line, backgroundColor: tone.inset }]}>
        <AppIcon name="health" size={26} color={tone.ink} />
        <View style={styles.invitation}>
          <Text style={[Type.bodyStrong, { color: tone.ink }]}>{t(LACKS[lack])}</Text>
          {lack === "unconnected" && (
            <>
              <Text style={[Type.micro, { color: tone.muted }]}>{t("reportStagesNoSourceBody")}</Text>
              {link(`${t("reportStagesConnect")} →`, onConnect)}
            </>
          )}
          {lack === "failed" && link(t("tryAgain"), retry)}
        </View>
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  cells: { flexDirection: "row" },
  cell: { flex: 1, minWidth: 0, alignItems: "center", gap: 3 },
  panel: { flexDirection: "row", gap: 14, padding: 16, borderWidth: 1, borderRadius: 16 },
  invitation: { flex: 1, minWidth: 0, gap: 4 },
  link: { alignSelf: "flex-start", marginTop: 6 },
});
