import { emptyHabits, type Habits } from "@/lib/habits/habits";
import { addCalendarDays } from "@/lib/time/dayKeys";

import { emptyLessons, finishLesson, lessonFor, mergeLessonLogs, parseLessons } from "./lessonLog";

test("a yes of today or yesterday brings its lesson forward, and today's answer wins", () => {
  const habits: Habits = {
    days: {
      "2026-03-03": { answers: { caffeine: "yes" } },
      "2026-03-04": { answers: { caffeine: "no", exercise: "yes" } },
    },
  };
  expect(lessonFor(emptyLessons(), habits, "2026-03-04").id).toBe("exercise");
});

test("for 400 days the lessons keep turning, and finishing one never changes it", () => {
  let log = emptyLessons();
  const taught = Array.from({ length: 400 }, (_, day) => {
    const today = addCalendarDays("2026-01-01", day);
    const { id } = lessonFor(log, emptyHabits(), today);
    log = finishLesson(log, id, today);
    expect(lessonFor(log, emptyHabits(), today).id).toBe(id);
    return id;
  });
  expect([taught[13], new Set(taught.slice(-9)).size, log.days.length]).toEqual(["light", 9, 120]);
});

test("logs merge to the same in either order, without what is malformed", () => {
  const ours = parseLessons('{"read":{"nap":"2026-03-05","yoga":"2026-03-05"},"days":["2026-03-05",7,"2026-03-05"]}');
  const theirs = parseLessons('{"read":{"nap":"2026-03-02","light":"2026-03-03"},"days":["2026-03-03","2026-03-02"]}');
  const merged = { read: theirs.read, days: ["2026-03-02", "2026-03-03", "2026-03-05"] };
  expect([mergeLessonLogs(ours, theirs), mergeLessonLogs(theirs, ours)]).toEqual([merged, merged]);
  expect(mergeLessonLogs(merged, parseLessons("null"))).toBe(merged);
});
