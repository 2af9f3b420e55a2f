import { twoDigits } from "@/lib/time/clockTime";

import type { LessonLog } from "./lessonLog";
import { type Lesson, LESSONS } from "./lessons";

const SCHOLAR_ORIGIN = "https://scholar.google.com";

export const lessonNumber = ({ id }: Lesson) => twoDigits(LESSONS.findIndex((lesson) => lesson.id === id) + 1);

export const sourceAddress = ({ source }: Lesson) => `${SCHOLAR_ORIGIN}/scholar?q=${encodeURIComponent(source)}`;

/** The lessons that were read, newest first, each with its month and day. */
export function pastLessons(read: LessonLog["read"]): { lesson: Lesson; date: string }[] {
  return LESSONS.flatMap((lesson) => {
    const day = read[lesson.id];
    return day ? [{ lesson, day }] : [];
  })
    .sort((a, b) => b.day.localeCompare(a.day))
    .map(({ lesson, day }) => ({ lesson, date: day.slice(5).replace("-", "/") }));
}
