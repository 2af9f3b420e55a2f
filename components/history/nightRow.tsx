import { memo } from "react";
import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { sleepTimeMs, wholeNightScore } from "@/lib/analysis/nightView";
import { open } from "@/lib/app/navigation";
import { formatHm, formatNightDate } from "@/lib/night/nightTimes";
import type { SleepSummary } from "@/lib/night/types";
import { AppIcon } from "@/ui/appIcon";
import { PressScale } from "@/ui/pressScale";
import { type Palette, useThemeStyles } from "@/ui/theme";
import { Type } from "@/ui/type";

/** One night of the list, dated by its morning; it opens the night's report. */
export const NightRow = memo(function NightRow({ night }: { night: SleepSummary }) {
  const { t, locale, clock24, formatDate } = useI18n();
  const styles = useThemeStyles(createStyles);
  const { sessionId, startedAt, endedAt } = night;
  const score = wholeNightScore(night);
  const window = `${clock24(startedAt)} – ${clock24(endedAt)}`;
  const length = formatHm(sleepTimeMs(night), locale).label;
  const date = formatDate(new Date(endedAt), { weekday: "long", month: "long", day: "numeric" });
  return (
    <PressScale
      accessibilityLabel={[date, window, length, score !== null && `${t("sleepScore")} ${score}`]
        .filter(Boolean)
        .join(", ")}
      accessibilityRole="button"
      onPress={() => open({ pathname: "/history/[id]", params: { id: sessionId } })}
      scaleTo={0.98}
      style={styles.row}
    >
      <View style={styles.words}>
        <Text numberOfLines={1} style={styles.date}>
          {formatNightDate(endedAt, locale)}
        </Text>
        <Text numberOfLines={1} style={styles.times}>
          {window} · {length}
        </Text>
      </View>
      <Text style={[styles.score, score === null && styles.unscored]}>{score ?? "—"}</Text>
      <AppIcon name="forward" size={16} />
    </PressScale>
  );
});

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    row: {
      flexDirection: "row",
      alignItems: "center",
      gap: 12,
      minHeight: 64,
      paddingHorizontal: 16,
      paddingVertical: 10,
      borderRadius: 18,
      backgroundColor: palette.card,
    },
    words: { flex: 1, gap: 2 },
    date: { ...Type.body, color: palette.text },
    times: { ...Type.caption, ...Type.figure, color: palette.textMuted },
    score: { ...Type.heading, ...Type.figure, color: palette.text },
    unscored: { color: palette.textMuted },
  });
