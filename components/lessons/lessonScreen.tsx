/*
 * Shell of the daily lesson: a header above one of four bodies, namely today's reading, the
 * closing view, the list of past lessons or a review. The view state picks the body, and for today
 * the done flag and the celebration decide between reading and closing. Lesson progress belongs to
 * the caller, which learns of a finish through onFinish.
 */
import { useState } from "react";
import { StyleSheet, View } from "react-native";

import { useI18n } from "@/i18n/language";
import type { Lesson } from "@/lib/lessons/lessons";
import type { DailyLesson } from "@/lib/lessons/useDailyLesson";
import { IconKey } from "@/ui/iconKey";
import { Title } from "@/ui/text";
import { Type } from "@/ui/type";

import { LessonDone } from "./lessonDone";
import { LessonRead } from "./lessonRead";
import { PastLessons } from "./pastLessons";

/** A lesson stands for its review. */
type LessonView = "today" | "past" | Lesson;

export function LessonScreen({ lesson, done, streak, read, onFinish, onClose }: DailyLesson & { onClose(): void }) {
  const { t } = useI18n();
  // Two strings and a lesson object share this state, so typeof view === "object" is what marks a
  // review and also narrows the type.
  const [view, setView] = useState<LessonView>("today");
  // What is finished counts at once, and stays in sight while it is celebrated.
  const [celebrating, setCelebrating] = useState(false);
  const reading = !done || celebrating;
  // Both updates belong to the same press. If celebrating weren't set, done turning true would
  // swap LessonRead for LessonDone and unmount the button before its onDone could run.
  const finish = () => {
    setCelebrating(true);
    onFinish();
  };
  const showPast = () => setView("past");
  // Goes up one level: a review returns to the list, the list to today. Today has no back button,
  // so that case doesn't arise.
  const back = () => setView(view === "past" ? "today" : "past");
  return (
    <>
      <View style={styles.header}>
        <View style={styles.slot}>
          {view !== "today" && <IconKey accessibilityLabel={t("back")} glyph="back" onPress={back} tone="plain" />}
        </View>
        <Title style={Type.subheading}>{t(view === "past" ? "lessonPastTitle" : "lessonDaily")}</Title>
        <View style={styles.slot}>
          <IconKey accessibilityLabel={t("lessonClose")} glyph="close" onPress={onClose} tone="plain" />
        </View>
      </View>
      {view === "today" && reading && (
        <LessonRead lesson={lesson} onCelebrated={() => setCelebrating(false)} onFinish={finish} />
      )}
      {view === "today" && !reading && <LessonDone onClose={onClose} onPast={showPast} read={read} streak={streak} />}
      {view === "past" && <PastLessons onReview={setView} read={read} />}
      {typeof view === "object" && <LessonRead lesson={view} onFinish={showPast} review />}
    </>
  );
}

/**
 * Both slots have the same width and the left one is drawn even when empty, which keeps the title
 * centred.
 */
const styles = StyleSheet.create({
  header: {
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "space-between",
    height: 48,
    paddingHorizontal: 12,
  },
  slot: { width: 44, alignItems: "center" },
});
