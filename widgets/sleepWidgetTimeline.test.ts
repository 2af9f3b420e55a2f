/*
 * Checks the streak count and the planned widget entries against one fixed local moment, so no
 * result hangs on the real clock. Nights are placed by counting days back from it. The timeline
 * input uses simple formatters whose text shows which instant an entry was worked out for.
 */
import { HOUR } from "@/lib/time/durations";

import { currentNightStreak, recentStreakDays, sleepWidgetTimeline } from "./sleepWidgetTimeline";

/**
 * Month 2 is March. These parts and those of the nights' ends are read as local time, so the
 * expected days don't depend on the machine's time zone.
 */
const NOW = new Date(2026, 2, 10, 9, 20).getTime();

/** A night that ended at seven, some days before `NOW`. */
const night = (daysAgo: number, sleepMs = 5 * HOUR + 1, captureMode: "microphone" | "mock" = "microphone") => ({
  captureMode,
  sleepMs,
  endedAt: new Date(2026, 2, 10 - daysAgo, 7).toISOString(),
});

// The limit is strict: the default night is one millisecond over five hours and counts, while
// exactly five hours doesn't. In the gap case the nights end on the 9th, 8th and 6th, so the run
// stops after two.
test.each([
  ["two nights on one day count once", [night(0), night(0)], 1],
  ["a gap ends it", [night(1), night(2), night(4)], 2],
  ["yesterday still counts, the day before doesn't", [night(2), night(3)], 0],
  ["short and invented nights", [night(0, 5 * HOUR), night(0, 9 * HOUR, "mock")], 0],
  ["a night without an end", [{ ...night(0), endedAt: "" }], 0],
])("the streak: %s", (_name, nights, days) => {
  expect(currentNightStreak(nights, NOW)).toBe(days);
});

test("the last five days end with today", () => {
  const days = recentStreakDays([night(0), night(3)], NOW, (day) => String(day.getDate()));
  expect(days.map(({ label, done }) => label + (done ? "+" : "-"))).toEqual(["6-", "7+", "8-", "9-", "10+"]);
});

const input = {
  now: NOW,
  recordingStartedAt: null,
  buddy: null,
  night: { score: "82", endedAt: night(0).endedAt },
  // The day of the month serves as the streak, which shows that each entry is given the figures of
  // its own date.
  dayPropsFor: (at: number) => ({
    streak: String(new Date(at).getDate()),
    streakUnit: "days",
    dayLabels: "",
    dayMarks: "",
  }),
  formatElapsed: (ms: number) => `${ms / 60_000} min`,
  copy: {
    streak: "Streak",
    headline: "Go on!",
    tracking: "Sleeping",
    sleepScore: "Sleep score",
    lastNight: "Last night",
    startSleep: "Start sleep",
  },
};

test("a finished night is last night's until midnight, and each of the next seven days has its own streak", () => {
  const entries = sleepWidgetTimeline(input);
  expect(entries.map(({ props }) => [props.kicker, props.streak])).toEqual([
    ["Last night", "10"],
    ...["11", "12", "13", "14", "15", "16", "17"].map((day) => ["", day]),
  ]);
  expect(entries[1]?.date).toEqual(new Date(2026, 2, 11));
  expect(entries[0]?.props).toMatchObject({ mode: "night", value: "82", scoreMax: "100", url: "zevivu://" });
  // Index 7 is the last entry, the midnight that starts the 17th.
  expect(sleepWidgetTimeline({ ...input, night: null })[7]?.props).toMatchObject({
    mode: "empty",
    caption: "Start sleep",
    url: "zevivu://sleep",
  });
});

test("a recording is followed for the next hours in quarters", () => {
  const entries = sleepWidgetTimeline({ ...input, recordingStartedAt: NOW - 20 * 60_000 });
  expect(entries).toHaveLength(32);
  expect(entries.slice(0, 3).map(({ props }) => props.value)).toEqual(["20 min", "35 min", "50 min"]);
  expect(entries[0]?.props).toMatchObject({ mode: "tracking", url: "zevivu://sleep", scoreMax: "" });
});
