/*
 * Works out night streaks and plans dated widget entries ahead of time. Nights are first reduced
 * to sorted, distinct local days, and both the streak count and the row of recent days are read
 * from that list. The timeline picks its dates by whether a recording runs, then merges the
 * caller's day figures with the state at each date. Nothing here reads the clock: the moment comes
 * in as an argument.
 */
import type { SleepSummary } from "@/lib/night/types";
import { addCalendarDays, localDateKey, startOfLocalDay, type DayKey } from "@/lib/time/dayKeys";
import { HOUR } from "@/lib/time/durations";
import type { SleepWidgetEntry, SleepWidgetProps } from "@/native/sleepWidget/types";

type Night = Pick<SleepSummary, "captureMode" | "sleepMs" | "endedAt">;

const ENOUGH_SLEEP_MS = 5 * HOUR;
const DAYS_AHEAD = 7;
/**
 * Fifteen minutes, so 32 entries reach from now to 7 hours 45 minutes later.
 */
const TRACKING_STEP_MS = 900_000;
const TRACKING_ENTRIES = 32;

function isLongEnough({ captureMode, sleepMs }: Night): boolean {
  return captureMode !== "mock" && Number.isFinite(sleepMs) && sleepMs > ENOUGH_SLEEP_MS;
}

/** The days on which a night of more than five hours ended, oldest first. */
function streakDays(nights: readonly Night[]): DayKey[] {
  const days = nights
    .filter(isLongEnough)
    .map((night) => localDateKey(Date.parse(night.endedAt)))
    .filter((day) => day !== null);
  // Two nights ending on one day must leave one key, or the day-by-day walk in
  // `currentNightStreak` would see a false gap. The sort compares text, so it relies on keys whose
  // text order is date order.
  return [...new Set(days)].sort();
}

/** Days in a row, up to today or yesterday. */
export function currentNightStreak(nights: readonly Night[], at: number): number {
  const days = streakDays(nights).reverse();
  const newest = days[0];
  const today = localDateKey(at);
  // Today's night may still be to come, so a run that ended yesterday stands. Seen from the 12th,
  // a newest night on the 10th gives 0, and so does one dated after `at`.
  if (!newest || !today || (newest !== today && newest !== addCalendarDays(today, -1))) return 0;
  // Each step back must be one calendar day earlier. Days 10, 9, 7 break at index 2, where 8 is
  // expected, and that index is the streak; -1 means no break, so all days count.
  const gap = days.findIndex((day, index) => day !== addCalendarDays(newest, -index));
  return gap < 0 ? days.length : gap;
}

/** The last days, oldest first and the day of `at` last. */
export function recentStreakDays(
  nights: readonly Night[],
  at: number,
  labelFor: (midnight: Date) => string,
  count = 5,
): { label: string; done: boolean }[] {
  const days = streakDays(nights);
  return Array.from({ length: count }, (_, index) => {
    // With a count of 5 the offsets run from -4 to 0.
    const midnight = startOfLocalDay(at, index + 1 - count);
    const day = localDateKey(midnight.getTime());
    return { label: labelFor(midnight), done: day !== null && days.includes(day) };
  });
}

/** What changes with the night; the rest follows the day. */
type Moment = Pick<SleepWidgetProps, "mode" | "url" | "value" | "scoreMax" | "kicker" | "caption">;

type TimelineInput = {
  now: number;
  recordingStartedAt: number | null;
  buddy: string | null;
  /** The newest night; its score as text. */
  night: { score: string; endedAt: string } | null;
  dayPropsFor(at: number): Pick<SleepWidgetProps, "streak" | "streakUnit" | "dayLabels" | "dayMarks">;
  formatElapsed(ms: number): string;
  copy: Record<"streak" | "headline" | "tracking" | "sleepScore" | "lastNight" | "startSleep", string>;
};

/** Looks ahead, so that the widget stays right while the app is closed. */
export function sleepWidgetTimeline(input: TimelineInput): SleepWidgetEntry[] {
  const { now, recordingStartedAt, buddy, night, dayPropsFor, formatElapsed, copy } = input;
  // A start that couldn't be parsed arrives as NaN and counts as no recording.
  const recordingSince = Number.isFinite(recordingStartedAt) ? recordingStartedAt : null;

  const momentAt = (at: number): Moment => {
    if (recordingSince !== null) {
      const value = formatElapsed(Math.max(0, at - recordingSince));
      return { mode: "tracking", url: "zevivu://sleep", value, scoreMax: "", kicker: "", caption: copy.tracking };
    }
    if (!night) {
      return { mode: "empty", url: "zevivu://sleep", value: "", scoreMax: "", kicker: "", caption: copy.startSleep };
    }
    // Compared with the entry's own date, so the kicker goes at the next midnight while the score
    // stays.
    const today = localDateKey(Date.parse(night.endedAt)) === localDateKey(at);
    return {
      mode: "night",
      url: "zevivu://",
      value: night.score,
      scoreMax: "100",
      kicker: today ? copy.lastNight : "",
      caption: copy.sleepScore,
    };
  };

  // Without a recording the props change only with the day, so now and the next seven local
  // midnights are enough.
  const dates =
    recordingSince === null
      ? [new Date(now), ...Array.from({ length: DAYS_AHEAD }, (_, index) => startOfLocalDay(now, index + 1))]
      : Array.from({ length: TRACKING_ENTRIES }, (_, index) => new Date(now + index * TRACKING_STEP_MS));
  return dates.map((date) => ({
    date,
    props: {
      buddy: buddy === "radad" ? "radad" : "rudu",
      ...dayPropsFor(date.getTime()),
      streakLabel: copy.streak,
      headline: copy.headline,
      ...momentAt(date.getTime()),
    },
  }));
}
