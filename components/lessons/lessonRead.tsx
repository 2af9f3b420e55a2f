/*
 * Reading view of one lesson: text and source on the page, quiz in the panel below. It serves both
 * today's lesson and a review, because its props are those of LessonQuiz and go through to it
 * untouched; the page itself needs nothing but the lesson.
 */
import { Linking, StyleSheet, Text } from "react-native";

import { useI18n } from "@/i18n/language";
import { LESSON_COPY } from "@/lib/lessons/lessonCopy";
import { lessonNumber, sourceAddress } from "@/lib/lessons/pastLessons";
import { Pressable } from "@/ui/pressable";
import { Heading, Note, Paragraph } from "@/ui/text";
import { type Palette, useThemeStyles } from "@/ui/theme";
import { Type } from "@/ui/type";

import { LessonPage } from "./lessonPage";
import { LessonQuiz, type LessonQuizProps } from "./lessonQuiz";

export function LessonRead(props: LessonQuizProps) {
  const { t } = useI18n();
  const styles = useThemeStyles(createStyles);
  const { lesson } = props;
  // Holds translation keys, not finished text, so each field goes through t before it is shown.
  const copy = LESSON_COPY[lesson.id];
  // openURL gives a promise that rejects when the address can't be opened. The catch turns that
  // into a press without effect, where it would otherwise surface as an unhandled rejection.
  const openSource = () => void Linking.openURL(sourceAddress(lesson)).catch(() => undefined);
  return (
    <LessonPage panel={<LessonQuiz {...props} />}>
      <Note>{t("lessonMeta", { value0: lessonNumber(lesson) })}</Note>
      <Heading>{t(copy.title)}</Heading>
      <Text style={styles.key}>{t("lessonKeyLabel", { value0: t(copy.key) })}</Text>
      <Paragraph>{t(copy.body)}</Paragraph>
      <Note>{t("lessonSource", { value0: lesson.source })}</Note>
      <Pressable accessibilityRole="link" hitSlop={14} onPress={openSource} style={styles.link}>
        <Text style={styles.linkText}>{t("lessonViewSource")} →</Text>
      </Pressable>
    </LessonPage>
  );
}

/**
 * alignSelf keeps the key label and the link as wide as their text instead of stretching them
 * across the page.
 */
const createStyles = (palette: Palette) =>
  StyleSheet.create({
    key: {
      ...Type.captionStrong,
      alignSelf: "flex-start",
      paddingVertical: 7,
      paddingHorizontal: 12,
      borderRadius: 16,
      overflow: "hidden",
      backgroundColor: palette.card,
      color: palette.brand,
    },
    link: { alignSelf: "flex-start" },
    linkText: { ...Type.captionStrong, color: palette.brand },
  });
