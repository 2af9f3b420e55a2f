import { useState } from "react";
import { StyleSheet } from "react-native";

import { DotKey } from "@/components/home/dotKey";
import { useI18n } from "@/i18n/language";
import { LESSON_COPY } from "@/lib/lessons/lessonCopy";
import type { DailyLesson } from "@/lib/lessons/useDailyLesson";
import { Sheet } from "@/ui/sheet";

import { LessonScreen } from "./lessonScreen";

/** The key that opens the day's lesson. */
export function LessonCard(daily: DailyLesson) {
  const { t } = useI18n();
  const [shown, setShown] = useState(false);
  const hide = () => setShown(false);
  return (
    <>
      <DotKey
        dot={!daily.done}
        icon={daily.done ? "lessonDone" : "lesson"}
        label={`${t("lessonDaily")}, ${t(LESSON_COPY[daily.lesson.id].title)}`}
        onPress={() => setShown(true)}
      />
      <Sheet
        contentStyle={styles.bare}
        kind="page"
        label={t("lessonDaily")}
        onClose={hide}
        scroll={false}
        visible={shown}
      >
        <LessonScreen {...daily} onClose={hide} />
      </Sheet>
    </>
  );
}

const styles = StyleSheet.create({
  bare: { flex: 1, gap: 0, paddingHorizontal: 0, paddingBottom: 0 },
});
