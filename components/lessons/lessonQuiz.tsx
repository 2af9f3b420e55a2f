/*
 * True-or-false question on a lesson, run in two steps: pick an answer, then reveal the verdict
 * and the reason. The pick can change until the reveal, which locks both options for good. In
 * review the quiz starts out revealed with the right answer marked, and its one button leads back
 * to the list.
 */
import { useState } from "react";
import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { LESSON_COPY } from "@/lib/lessons/lessonCopy";
import type { Lesson } from "@/lib/lessons/lessons";
import { Button } from "@/ui/button";
import { DoneButton } from "@/ui/doneButton";
import { PressScale } from "@/ui/pressScale";
import { NightColor } from "@/ui/tones";
import { Type } from "@/ui/type";

export type LessonQuizProps = {
  lesson: Lesson;
  /**
   * Starts the quiz at its end: answer marked, options locked, no finish to celebrate.
   */
  review?: boolean;
  /**
   * Runs on the press itself. In review it means going back to the list, not finishing a lesson.
   */
  onFinish(): void;
  /** The finish has been celebrated. */
  onCelebrated?(): void;
};

export function LessonQuiz({ lesson, review = false, onFinish, onCelebrated }: LessonQuizProps) {
  const { t } = useI18n();
  // Null means nothing picked yet, which is distinct from the pick false, so tests must compare
  // with null and not use truthiness. The review flag seeds this state and the next one at mount;
  // changing the prop later would not reset them, so switching modes needs a fresh mount.
  const [choice, setChoice] = useState(review ? lesson.answer : null);
  const [revealed, setRevealed] = useState(review);
  const copy = LESSON_COPY[lesson.id];
  // While choice is null this already reads as wrong, but it isn't shown then: the check button
  // stays disabled until something is picked, and review shows its own text instead. With an
  // answer of false, picking false gives "lessonRight".
  const verdict = choice === lesson.answer ? "lessonRight" : "lessonWrongTitle";
  return (
    <>
      <Text style={styles.eyebrow}>{t("lessonQuiz")}</Text>
      <Text style={styles.fact}>{t(copy.fact)}</Text>
      <View accessibilityLabel={t("lessonQuiz")} accessibilityRole="radiogroup" style={styles.choices}>
        {[true, false].map((answer) => (
          <PressScale
            key={String(answer)}
            accessibilityRole="radio"
            accessibilityState={{ checked: choice === answer, disabled: revealed }}
            disabled={revealed}
            onPress={() => setChoice(answer)}
            style={[styles.choice, choice === answer && styles.chosen]}
          >
            <Text style={[styles.label, choice === answer && styles.chosenLabel]}>
              {t(answer ? "lessonTrue" : "lessonFalse")}
            </Text>
          </PressScale>
        ))}
      </View>
      {revealed && (
        <View accessibilityLiveRegion="polite" style={styles.answer}>
          <Text style={styles.label}>{t(review ? "lessonAnswerIs" : verdict)}</Text>
          <Text style={styles.why}>{t(copy.why)}</Text>
        </View>
      )}
      {!revealed && (
        <Button disabled={choice === null} label={`${t("lessonCheckAnswer")} →`} onPress={() => setRevealed(true)} />
      )}
      {revealed && !review && (
        <DoneButton
          burst
          label={t("lessonFinish")}
          onDone={onCelebrated}
          onPress={onFinish}
          settle="stay"
          tone="accent"
        />
      )}
      {review && <Button label={`${t("lessonBackToList")} →`} onPress={onFinish} />}
    </>
  );
}

/**
 * The chosen styles come last in their style arrays, so they override the plain border and ink.
 * Each choice has flex 1, which gives both options the same width.
 */
const styles = StyleSheet.create({
  eyebrow: { ...Type.microStrong, color: NightColor.accent, letterSpacing: 1 },
  fact: { ...Type.subheading, color: NightColor.ink },
  choices: { flexDirection: "row", gap: 10 },
  choice: {
    flex: 1,
    alignItems: "center",
    justifyContent: "center",
    minHeight: 48,
    borderRadius: 16,
    borderWidth: 1,
    borderColor: NightColor.muted,
  },
  chosen: { borderColor: NightColor.light, backgroundColor: NightColor.light },
  label: { ...Type.bodyStrong, color: NightColor.ink },
  chosenLabel: { color: NightColor.lightInk },
  answer: { gap: 4, padding: 14, borderRadius: 16, backgroundColor: NightColor.cardLine },
  why: { ...Type.body, color: NightColor.muted },
});
