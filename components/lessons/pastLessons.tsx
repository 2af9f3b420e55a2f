/*
 * List of the lessons read so far, with number, title and date, each row opening its lesson for
 * review. The rows come from the read record through pastLessons, and a press hands the lesson to
 * LessonScreen, which swaps the list for the review.
 */
import { StyleSheet, Text } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";

import { useI18n } from "@/i18n/language";
import { LESSON_COPY } from "@/lib/lessons/lessonCopy";
import type { LessonLog } from "@/lib/lessons/lessonLog";
import { type Lesson, LESSONS } from "@/lib/lessons/lessons";
import { lessonNumber, pastLessons } from "@/lib/lessons/pastLessons";
import { PressScale } from "@/ui/pressScale";
import { ScrollArea } from "@/ui/scrollArea";
import { Note, Paragraph } from "@/ui/text";
import { type Palette, useThemeStyles } from "@/ui/theme";
import { Type } from "@/ui/type";

/**
 * onReview receives the lesson itself and not its id, because LessonScreen passes its view setter
 * here and stores the object as the new view.
 */
export function PastLessons({ read, onReview }: { read: LessonLog["read"]; onReview(lesson: Lesson): void }) {
  const { t } = useI18n();
  const styles = useThemeStyles(createStyles);
  const { bottom } = useSafeAreaInsets();
  // The count in the heading, the empty message and the list draw on this one result, so they
  // can't disagree. With no rows the heading still shows, with 0 as its first number.
  const rows = pastLessons(read);
  return (
    <ScrollArea contentContainerStyle={[styles.list, { paddingBottom: bottom + 24 }]}>
      <Note>{t("lessonHistory", { value0: rows.length, value1: LESSONS.length })}</Note>
      {rows.length === 0 && <Paragraph muted>{t("lessonHistoryEmpty")}</Paragraph>}
      {rows.map(({ lesson, date }) => (
        <PressScale
          key={lesson.id}
          accessibilityRole="button"
          onPress={() => onReview(lesson)}
          scaleTo={0.98}
          style={styles.row}
        >
          <Text style={styles.number}>{lessonNumber(lesson)}</Text>
          <Text numberOfLines={1} style={styles.title}>
            {t(LESSON_COPY[lesson.id].title)}
          </Text>
          <Note>{date}</Note>
        </PressScale>
      ))}
    </ScrollArea>
  );
}

/**
 * The title's flex of 1 gives it the width left over by number and date; being held to one line, a
 * long title is cut short instead of pushing the date out.
 */
const createStyles = (palette: Palette) =>
  StyleSheet.create({
    list: { gap: 10, paddingTop: 8, paddingHorizontal: 24 },
    row: {
      flexDirection: "row",
      alignItems: "center",
      gap: 12,
      minHeight: 56,
      paddingHorizontal: 16,
      borderRadius: 18,
      backgroundColor: palette.card,
    },
    number: { ...Type.bodyStrong, color: palette.brand },
    title: { ...Type.bodyStrong, flex: 1, color: palette.text },
  });
