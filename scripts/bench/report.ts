/*
 * Times the calculations behind a night's report and behind the yearly review, on made-up nights.
 * Nights and check-ins are prepared first; only then does a shared timer run the work repeatedly
 * and take the median. The report is timed for a short history and for a longer one in which the
 * older part has gone through the cloud's form.
 */
import { translate } from "@/i18n/translate";
import { activity, eventTotals } from "@/lib/analysis/activity";
import { aiReading } from "@/lib/analysis/aiReading";
import { daySuggestions, resolveDay } from "@/lib/analysis/daySuggestions";
import { daytimeFactors } from "@/lib/analysis/dayFactors";
import { pickSleepHighlights } from "@/lib/analysis/highlights";
import { highlights } from "@/lib/analysis/nightBadges";
import { cloudCopy, nightHistory, watchTimeline } from "@/testing/sampleNights";
import { nightView, scoreTrend } from "@/lib/analysis/nightView";
import { compareWithRecent, recentBest } from "@/lib/analysis/recentNights";
import { rhythm, sleepWindows, windowAxis } from "@/lib/analysis/rhythm";
import { stageMinutes, watchStages } from "@/lib/analysis/stages";
import { timeSplit } from "@/lib/analysis/timeSplit";
import { emptyHabits, type Habits } from "@/lib/habits/habits";
import { QUESTION_IDS } from "@/lib/habits/questions";
import { buildProfile } from "@/lib/habits/sleepProfile";
import type { SleepSummary } from "@/lib/night/types";
import { median } from "@/lib/numbers/averages";
import { yearlyReviewInput } from "@/lib/reviews/reviewInputs";
import { analyseYearLocally } from "@/lib/reviews/yearlyReview";
import { dayStamp } from "@/lib/time/dayKeys";

/**
 * The goal is handed on beside the time; nothing here compares the two.
 */
export type ReportTime = { name: string; ms: number; goalMs: number };

/**
 * Odd, so that the median is a round that really ran.
 */
const ROUNDS = 21;

function checkIns(nights: readonly SleepSummary[]): Habits {
  const log = emptyHabits();
  nights.slice(0, 60).forEach(({ endedAt }, place) => {
    // The answers shift by one question from night to night: the first night says yes to questions
    // 0, 3 and 6, the second to 2, 5 and 8.
    const answers = Object.fromEntries(QUESTION_IDS.map((id, at) => [id, (place + at) % 3 ? "no" : "yes"]));
    // Keyed by day, so a second night that ended on the same day would replace the first one's
    // answers.
    log.days[dayStamp(endedAt)] = { rating: 4, energy: "ok", checkedIn: true, answers };
  });
  return log;
}

/** Everything that the report works out of the nights before it can be drawn whole. */
function workOutReport(nights: readonly SleepSummary[], habits: Habits, now: Date) {
  // The first night is the one reported; the whole list, itself included, serves as its history.
  const [night] = nights;
  if (!night) throw new Error("No night to report");
  const windows = sleepWindows(night, nights);
  const bedtimes = rhythm(windows);
  // Apart from the habits, the records are empty, so the time covers a person without plans,
  // tracker or caffeine log.
  const records = { habits, caffeine: null, plans: [], tracker: null, bedtimePlan: null, now };
  const { factors, signals } = daytimeFactors({ night, nights, ...records });
  const { bed, wake } = resolveDay({ targetBed: null, plans: [], windows, night, sleepMinutes: 480 });
  // These results feed nothing further; a new figure in the report needs a line here to be
  // counted.
  return [
    nightView(night),
    scoreTrend(night, nights),
    timeSplit(night),
    compareWithRecent(night, nights),
    recentBest(night, nights),
    highlights(night, nights),
    windowAxis(windows),
    [15, 30, 60].map((minutes) => activity(night, minutes)),
    eventTotals(night),
    stageMinutes(watchStages(watchTimeline(night))),
    pickSleepHighlights(night.events),
    aiReading(night, nights, buildProfile(nights, habits), translate),
    daySuggestions({ bed, wake, factors, signals, irregular: bedtimes?.steady === false }),
  ];
}

/** The middle of several rounds counts. */
function timeOf(work: () => unknown): number {
  // The work must be synchronous: of a promise, only the time until it is returned would count.
  const times = Array.from({ length: ROUNDS }, () => {
    const began = performance.now();
    work();
    return performance.now() - began;
  });
  return median(times) ?? NaN;
}

/** How long a report's figures take. */
export function measureReport(): ReportTime[] {
  const now = new Date();
  const nights = nightHistory(now, 360, "snoring");
  const stored = nights.slice(0, 60);
  // Both histories begin with the same 60 nights, so the second shows what 300 more cost.
  const histories = [
    { name: "60 nights on the device", nights: stored, goalMs: 10 },
    { name: "and 300 from the cloud", nights: [...stored, ...nights.slice(60).map(cloudCopy)], goalMs: 30 },
  ];
  return histories.map(({ name, nights: history, goalMs }) => {
    // Made outside the timed function, so that preparing the answers does not count.
    const habits = checkIns(history);
    return { name, ms: timeOf(() => workOutReport(history, habits, now)), goalMs };
  });
}

/** How long the yearly review takes, from the nights to its verdict. */
export function measureYearlyReview(): ReportTime {
  const year = 2025;
  const nights = nightHistory(new Date(year, 11, 31, 12), 400, "snoring");
  // Gathering the input is timed together with the analysis; making the nights is not.
  const ms = timeOf(() => analyseYearLocally(yearlyReviewInput({ nights, year })));
  return { name: "of 400 nights", ms, goalMs: 16 };
}
