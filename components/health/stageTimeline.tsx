import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { presentStages, recordClock, REPORT_STAGE_LABELS } from "@/lib/health/reportTexts";
import type { ReportStage, SourceReport } from "@/lib/health/sourceReport";
import { type Palette, usePalette, useThemeStyles } from "@/ui/theme";
import { Type } from "@/ui/type";

export const REPORT_STAGE_COLORS = {
  awake: "awake",
  rem: "remStage",
  light: "coreStage",
  deep: "deepStage",
  asleep: "teal",
  unknown: "tabInactive",
} as const satisfies Record<ReportStage, keyof Palette>;

const LABEL_WIDTH = 66;
const GAP = 8;
const RAIL_HEIGHT = 18;

/** One lane for each stage that the source saw, over its recording window. */
export function StageTimeline({ source }: { source: SourceReport }) {
  const { t, formatDate } = useI18n();
  const palette = usePalette();
  const styles = useThemeStyles(createStyles);
  const first = Date.parse(source.start);
  const span = Date.parse(source.end) - first;
  const share = (from: string, to: string) => `${((Date.parse(to) - Date.parse(from)) / span) * 100}%` as const;
  return (
    <View style={styles.chart}>
      {presentStages(source).map((stage) => (
        <View
          key={stage}
          accessibilityLabel={t(REPORT_STAGE_LABELS[stage])}
          accessibilityRole="image"
          accessible
          style={styles.lane}
        >
          <Text style={styles.label}>{t(REPORT_STAGE_LABELS[stage])}</Text>
          <View style={styles.rail}>
            {source.timeline
              .filter((entry) => entry.stage === stage)
              .map(({ start, end }) => (
                <View
                  key={start}
                  style={[
                    styles.bar,
                    {
                      left: share(source.start, start),
                      width: share(start, end),
                      backgroundColor: palette[REPORT_STAGE_COLORS[stage]],
                    },
                  ]}
                />
              ))}
          </View>
        </View>
      ))}
      <View style={styles.axis}>
        {[0, 0.5, 1].map((part) => (
          <Text key={part} style={[styles.clock, part === 0.5 && styles.middle, part === 1 && styles.last]}>
            {recordClock(Math.floor(first + span * part), source.endOffsetMinutes, formatDate)}
          </Text>
        ))}
      </View>
    </View>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    chart: { gap: GAP, paddingVertical: 6 },
    lane: { flexDirection: "row", alignItems: "center", gap: GAP, minHeight: 28 },
    label: { ...Type.tiny, width: LABEL_WIDTH, color: palette.textMuted },
    rail: { flex: 1, height: RAIL_HEIGHT, overflow: "hidden", borderRadius: 4, backgroundColor: palette.track },
    bar: { position: "absolute", top: 0, height: RAIL_HEIGHT },
    axis: { flexDirection: "row", marginLeft: LABEL_WIDTH + GAP },
    clock: { ...Type.tiny, flex: 1, color: palette.textMuted },
    middle: { textAlign: "center" },
    last: { textAlign: "right" },
  });
