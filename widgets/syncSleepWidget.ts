/*
 * Turns app data into localized text and hands the native widget a complete timeline. The planner
 * decides which dates get an entry and calls back into the closures here for each one, so streaks
 * and elapsed times are computed per entry, not once for the present. All wording is fixed at this
 * point; a change of language, nights or recording shows up only after another call.
 */
import { formatDate, formatNumber } from "@/i18n/format";
import type { Locale } from "@/i18n/locale";
import { translate } from "@/i18n/translate";
import { formatHm } from "@/lib/night/nightTimes";
import { setSleepActivityBuddy } from "@/lib/night/sleepEngine";
import type { BuddyId, SleepSummary } from "@/lib/night/types";
import { sleepWidget } from "@/native/sleepWidget";

import { currentNightStreak, recentStreakDays, sleepWidgetTimeline } from "./sleepWidgetTimeline";

export type SleepWidgetInput = {
  locale: Locale;
  buddy: BuddyId | null;
  nights: readonly SleepSummary[];
  recordingStartedAt: string | null;
  summary: SleepSummary | null;
  now?: number;
};

/** Publishes what the widget shows from now on. */
export async function syncSleepWidget(input: SleepWidgetInput): Promise<void> {
  const { locale, buddy, nights, recordingStartedAt, summary, now = Date.now() } = input;
  // Not awaited, and a rejection is dropped, so that a failure here doesn't keep the timeline from
  // being replaced.
  setSleepActivityBuddy(buddy).catch(() => undefined);
  const words = { lng: locale };
  // Labels and marks are joined in the same day order, so position pairs them: nights on the 7th
  // and 10th, seen from the 10th, give the marks "0|1|0|0|1".
  const dayPropsFor = (at: number) => {
    const days = recentStreakDays(nights, at, (day) => formatDate(day, { weekday: "narrow" }, locale));
    const count = currentNightStreak(nights, at);
    return {
      streak: formatNumber(count, undefined, locale),
      streakUnit: translate("widgetStreakUnit", { ...words, count }),
      dayLabels: days.map(({ label }) => label).join("|"),
      dayMarks: days.map(({ done }) => (done ? "1" : "0")).join("|"),
    };
  };
  const timeline = sleepWidgetTimeline({
    now,
    recordingStartedAt: recordingStartedAt === null ? null : Date.parse(recordingStartedAt),
    buddy,
    night: summary && { score: formatNumber(summary.score, undefined, locale), endedAt: summary.endedAt },
    dayPropsFor,
    formatElapsed: (ms) => formatHm(ms, locale).label,
    copy: {
      streak: translate("widgetStreak", words),
      headline: translate("widgetStreakAlive", words),
      tracking: translate("widgetTracking", words),
      sleepScore: translate("sleepScore", words),
      lastNight: translate("lastNight", words),
      startSleep: translate("startSleep", words),
    },
  });
  // A rejection here does reach the caller.
  await sleepWidget.replaceTimeline(timeline);
}
