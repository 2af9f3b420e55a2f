import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { open } from "@/lib/app/navigation";
import type { LastNight } from "@/lib/home/useLastNight";
import { formatHm, formatNightDate } from "@/lib/night/nightTimes";
import { Button } from "@/ui/button";
import { CountTo } from "@/ui/motion";
import { PressScale } from "@/ui/pressScale";
import { type Palette, useThemeStyles } from "@/ui/theme";
import { Type, TypeSize } from "@/ui/type";

const isInstant = (text: string) => !Number.isNaN(Date.parse(text));

/** Last night in figures, and the way to its report. */
export function LastNightRow({ night, isSample, endedToday, score }: LastNight) {
  const { t, locale, clock24 } = useI18n();
  const styles = useThemeStyles(createStyles);
  const { sessionId, startedAt, endedAt, durationMs } = night;

  const show = () => open(isSample ? "/sleep" : { pathname: "/night-summary", params: { id: sessionId } });
  const title = isSample || endedToday ? t("lastNight") : formatNightDate(endedAt, locale);
  const length = formatHm(durationMs, locale).label;
  const timed = isInstant(startedAt) && isInstant(endedAt);
  const window = timed ? `${clock24(startedAt)} – ${clock24(endedAt)}` : null;
  const action = t(isSample ? "homeRecordFirstNight" : "viewReport");
  return (
    <View style={styles.row}>
      <PressScale
        accessibilityLabel={[title, isSample && t("homeSample"), score === null ? "—" : `${score}/100`]
          .filter(Boolean)
          .join(", ")}
        accessibilityRole="button"
        onPress={show}
        scaleTo={0.95}
      >
        <View style={styles.heading}>
          <Text numberOfLines={1} style={styles.caption}>
            {title}
          </Text>
          {isSample && (
            <Text numberOfLines={1} style={styles.tag}>
              {t("homeSample")}
            </Text>
          )}
        </View>
        <CountTo
          numberOfLines={1}
          style={[styles.score, score === null && styles.noScore]}
          suffix={score === null ? undefined : <Text style={styles.outOf}>/100</Text>}
          value={score}
        />
      </PressScale>
      <View style={styles.rule} />
      <PressScale
        accessibilityLabel={[length, window].filter(Boolean).join(", ")}
        accessibilityRole="button"
        onPress={show}
        scaleTo={0.97}
        style={styles.length}
      >
        <Text numberOfLines={1} style={styles.hours}>
          {length}
        </Text>
        {window && (
          <Text numberOfLines={1} style={styles.caption}>
            {window}
          </Text>
        )}
      </PressScale>
      <Button
        accessibilityLabel={action}
        label={`${action} →`}
        onPress={show}
        size="compact"
        style={styles.action}
        variant="secondary"
      />
    </View>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    row: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: 8 },
    heading: { flexDirection: "row", alignItems: "center", gap: 4 },
    caption: { ...Type.micro, color: palette.textMuted, fontVariant: ["tabular-nums"] },
    tag: {
      ...Type.tiny,
      paddingHorizontal: 5,
      borderRadius: 7,
      overflow: "hidden",
      backgroundColor: palette.lavenderDeep,
      color: palette.text,
    },
    score: { ...Type.display, color: palette.text },
    noScore: { fontSize: TypeSize.heading, color: palette.textMuted },
    outOf: { fontSize: TypeSize.caption, color: palette.textMuted },
    rule: { width: 1, height: 38, backgroundColor: palette.line },
    length: { gap: 2 },
    hours: { ...Type.subheading, ...Type.figure, color: palette.text },
    // With less room than its basis it takes a line of its own, and its words stay whole.
    action: { flexGrow: 1, flexBasis: 124, maxWidth: 160, marginLeft: "auto", paddingHorizontal: 8 },
  });
