import { emptyHabits } from "@/lib/habits/habits";
import { useHomeHabits } from "@/lib/habits/useHabits";
import type { DayKey } from "@/lib/time/dayKeys";

import { finishLesson, lessonDoneToday, lessonFor, type LessonLog, lessonStreak } from "./lessonLog";
import type { Lesson } from "./lessons";
import { useLessons } from "./useLessons";

export type DailyLesson = { lesson: Lesson; done: boolean; streak: number; read: LessonLog["read"]; onFinish(): void };

/** Null until the log is read. */
export function useDailyLesson(today: DayKey): DailyLesson | null {
  const { log, update } = useLessons();
  const habits = useHomeHabits().log;
  if (!log) return null;
  const lesson = lessonFor(log, habits ?? emptyHabits(), today);
  return {
    lesson,
    done: lessonDoneToday(log, today),
    streak: lessonStreak(log, today),
    read: log.read,
    onFinish: () => update((current) => finishLesson(current, lesson.id, today)),
  };
}
