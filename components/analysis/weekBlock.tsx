import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { TREND_NIGHTS } from "@/lib/analysis/nightView";
import { open } from "@/lib/app/navigation";
import type { SleepSummary } from "@/lib/night/types";
import { addCalendarDays, dayStamp } from "@/lib/time/dayKeys";
import { AppIcon } from "@/ui/appIcon";
import { Button } from "@/ui/button";
import { Heading } from "@/ui/text";
import { Type } from "@/ui/type";

import { ReportColor } from "./reportTone";

/** The days up to a night's, oldest first, and whether a night ended on them. */
function recordedDays(night: SleepSummary, nights: readonly SleepSummary[]) {
  const last = dayStamp(night.endedAt);
  const recorded = new Set(nights.map(({ endedAt }) => dayStamp(endedAt)));
  return Array.from({ length: TREND_NIGHTS }, (_, place) => {
    const day = addCalendarDays(last, place - TREND_NIGHTS + 1);
    return { day, recorded: recorded.has(day) };
  });
}

/** Leads on to what the last nights say together. */
export function WeekBlock({ night, nights }: { night: SleepSummary; nights: readonly SleepSummary[] }) {
  const { t } = useI18n();
  return (
    <View style={styles.block}>
      <Heading style={styles.title}>{t("reportAiWeekTitle", { value0: TREND_NIGHTS })}</Heading>
      <View aria-hidden style={styles.strip}>
        {recordedDays(night, nights).map(({ day, recorded }) => (
          <View key={day} style={[styles.day, recorded && styles.recorded]}>
            <AppIcon
              name={{ ios: "calendar", android: "calendar_today" }}
              size={18}
              color={recorded ? ReportColor.stage : "#F0EDF5"}
            />
          </View>
        ))}
      </View>
      <View style={styles.checks}>
        {[t("reportAiSnoreTrend"), t("reportAiHabitLink")].map((text) => (
          <View key={text} style={styles.check}>
            <View aria-hidden style={styles.mark}>
              <Text style={styles.tick}>✓</Text>
            </View>
            <Text style={styles.caption}>{text}</Text>
          </View>
        ))}
      </View>
      <Button
        label={`${t("reportAiOpenInsights")} →`}
        variant="secondary"
        surface="night"
        onPress={() => open("/ai-profile")}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: 14, padding: 18, borderRadius: 26, backgroundColor: ReportColor.stage },
  title: { ...Type.heading, color: ReportColor.stageInk },
  strip: {
    flexDirection: "row",
    justifyContent: "center",
    gap: 8,
    padding: 14,
    borderRadius: 16,
    backgroundColor: ReportColor.card,
  },
  day: { alignItems: "center", justifyContent: "center", flexShrink: 1, width: 34, height: 34, borderRadius: 10 },
  recorded: { backgroundColor: ReportColor.accent },
  checks: { flexDirection: "row", flexWrap: "wrap", justifyContent: "center", columnGap: 22, rowGap: 8 },
  check: { flexDirection: "row", alignItems: "center", gap: 8 },
  mark: {
    alignItems: "center",
    justifyContent: "center",
    width: 18,
    height: 18,
    borderRadius: 9,
    backgroundColor: ReportColor.accent,
  },
  tick: { fontSize: 11, lineHeight: 14, fontWeight: "900", color: ReportColor.stage },
  caption: { ...Type.caption, color: ReportColor.stageInk },
});
