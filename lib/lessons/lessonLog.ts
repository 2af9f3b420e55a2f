import type { Habits } from "@/lib/habits/habits";
import { streakLength } from "@/lib/habits/streaks";
import * as json from "@/lib/json/readers";
import { addCalendarDays, type DayKey, dayNumber } from "@/lib/time/dayKeys";

import { type Lesson, type LessonId, LESSONS } from "./lessons";

export type LessonLog = {
  /** The day on which each lesson was first finished. */
  read: Partial<Record<LessonId, DayKey>>;
  /** The days on which any lesson was finished, oldest first. */
  days: DayKey[];
};

const KEPT_DAYS = 120;

export function emptyLessons(): LessonLog {
  return { read: {}, days: [] };
}

const inOrder = (days: readonly DayKey[]) => [...new Set(days)].sort();

const readFirstDays = json.or(json.goodEntries(json.dayForm, json.oneOf(LESSONS.map(({ id }) => id))), {});
const readDays = json.rows(json.dayForm);

/** Never fails: what is no log reads as an empty one. */
export function readLessonLog(value: unknown): LessonLog {
  const { read, days } = json.fieldsOf(value);
  return { read: readFirstDays(read), days: inOrder(readDays(days)) };
}

export function parseLessons(text: string | null): LessonLog {
  return json.parseOr(text, readLessonLog, emptyLessons());
}

/** Gives `local` itself when the other log adds nothing. */
export function mergeLessonLogs(local: LessonLog, remote: LessonLog): LessonLog {
  const earlier = LESSONS.flatMap(({ id }) => {
    const [ours, theirs] = [local.read[id], remote.read[id]];
    return theirs !== undefined && (ours === undefined || theirs < ours) ? [[id, theirs] as const] : [];
  });
  const days = inOrder([...local.days, ...remote.days]);
  if (earlier.length === 0 && days.length === local.days.length) return local;
  return { read: { ...local.read, ...Object.fromEntries(earlier) }, days };
}

function rotation({ days }: LessonLog, today: DayKey): Lesson {
  const count = days.filter((day) => day !== today).length;
  // A full log stops growing, so the calendar takes over the counting.
  const turn = count < KEPT_DAYS - 1 ? count : dayNumber(today);
  return LESSONS[turn % LESSONS.length] ?? LESSONS[0];
}

/** The day's lesson; finishing it doesn't change it. */
export function lessonFor(log: LessonLog, habits: Habits, today: DayKey): Lesson {
  const answers = { ...habits.days[addCalendarDays(today, -1)]?.answers, ...habits.days[today]?.answers };
  const unread = LESSONS.filter(({ id }) => log.read[id] === undefined);
  return (
    LESSONS.find(({ id }) => log.read[id] === today) ??
    unread.find(({ topic }) => topic !== undefined && answers[topic] === "yes") ??
    unread[0] ??
    rotation(log, today)
  );
}

export function lessonDoneToday(log: LessonLog, today: DayKey): boolean {
  return log.days.includes(today);
}

export function lessonStreak(log: LessonLog, today: DayKey): number {
  return streakLength(new Set(log.days), today);
}

export function finishLesson(log: LessonLog, id: LessonId, today: DayKey): LessonLog {
  return {
    read: { ...log.read, [id]: log.read[id] ?? today },
    days: lessonDoneToday(log, today) ? log.days : inOrder([...log.days, today]).slice(-KEPT_DAYS),
  };
}
