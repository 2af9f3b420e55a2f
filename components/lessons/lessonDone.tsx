/*
 * Closing view of the daily lesson, shown once the lesson is done and its celebration is over.
 * LessonScreen hands in the streak, the record of read lessons and two callbacks; the view keeps
 * no state of its own and leaves closing and moving on to those callbacks. The message goes on the
 * page part of LessonPage, the two actions into its panel.
 */
import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { LESSONS } from "@/lib/lessons/lessons";
import type { DailyLesson } from "@/lib/lessons/useDailyLesson";
import { Button } from "@/ui/button";
import { PressScale } from "@/ui/pressScale";
import { Heading, Paragraph } from "@/ui/text";
import { type Palette, useThemeStyles } from "@/ui/theme";
import { NightColor } from "@/ui/tones";
import { Type } from "@/ui/type";

import { LessonPage } from "./lessonPage";

type LessonDoneProps = Pick<DailyLesson, "streak" | "read"> & { onClose(): void; onPast(): void };

export function LessonDone({ streak, read, onClose, onPast }: LessonDoneProps) {
  const { t, formatNumber } = useI18n();
  const styles = useThemeStyles(createStyles);
  // Counts the keys of read, so a record with 3 keys in a list of 10 lessons passes 3 and 10. The
  // text serves as both the spoken and the visible label, which keeps the emoji and the arrow out
  // of what a screen reader says.
  const history = t("lessonHistory", { value0: Object.keys(read).length, value1: LESSONS.length });
  const actions = (
    <>
      <Button label={t("lessonTomorrow")} onPress={onClose} variant="secondary" />
      <PressScale accessibilityLabel={history} accessibilityRole="button" onPress={onPast} style={styles.past}>
        <Text style={styles.pastText}>📖 {history} →</Text>
      </PressScale>
    </>
  );
  return (
    <LessonPage panel={actions}>
      <View accessibilityLiveRegion="polite" style={styles.middle}>
        <View aria-hidden style={styles.mark}>
          <Text style={Type.display}>📖</Text>
        </View>
        <Heading>{t("lessonDoneTitle")}</Heading>
        <Paragraph muted style={styles.line}>
          {t("lessonDoneStreakLabel")} <Text style={styles.streak}>{formatNumber(streak)}</Text>{" "}
          {t("lessonDoneStreakUnit", { count: streak })}
        </Paragraph>
      </View>
    </LessonPage>
  );
}

/**
 * The mark is a circle because its radius, 48, is half its side of 96. The text in the panel takes
 * a fixed night tone instead of a palette colour, since it stands on the panel and not on the
 * themed page.
 */
const createStyles = (palette: Palette) =>
  StyleSheet.create({
    middle: { flexGrow: 1, alignItems: "center", justifyContent: "center", gap: 14 },
    mark: {
      alignItems: "center",
      justifyContent: "center",
      width: 96,
      height: 96,
      borderRadius: 48,
      backgroundColor: palette.card,
    },
    line: { lineHeight: Type.display.lineHeight },
    streak: { ...Type.display, color: palette.brand },
    past: { alignItems: "center", justifyContent: "center", minHeight: 44 },
    pastText: { ...Type.bodyStrong, color: NightColor.ink, textAlign: "center" },
  });
