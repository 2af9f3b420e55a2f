/*
 * Replays the recordings of people with steady habits and asks, ten minutes after each one ended,
 * what the analysis code would tell them. The helper gathers the results of many modules into
 * named claims, each of which would be false for such a person, and returns the names that came
 * out true. The table test expects none for any recording but the earliest.
 */
import { deepReading } from "@/lib/analysis/deepReading";
import { nightSignals } from "@/lib/analysis/nightSignals";
import { compareWithRecent, type ComparisonRow } from "@/lib/analysis/recentNights";
import { rhythm, sleepWindows } from "@/lib/analysis/rhythm";
import { earlierThanUsual, nightLine } from "@/lib/companion/lines";
import { youData } from "@/lib/insights/youData";
import { mainNights, markNights } from "@/lib/night/mainNights";
import { bedtimeClock } from "@/lib/night/nightClock";
import type { SleepSummary } from "@/lib/night/types";
import { periodAnalysis } from "@/lib/reviews/periodAnalysis";
import { weekPreview } from "@/lib/reviews/periods";
import { weeklyInsightInput } from "@/lib/reviews/reviewInputs";
import { analyseWeekLocally } from "@/lib/reviews/weeklyInsight";
import { dayStamp, nightStamp } from "@/lib/time/dayKeys";
import { HOUR, MINUTE } from "@/lib/time/durations";

import { type LifeName, SMALL_LIVES } from "./smallLives";

/** These people sleep alike every night, so no change that is told is true. */
const CHANGE_MIN = 20;
const CHANGE_POINTS = 5;
/**
 * A sleep row may differ by up to 60 before it counts, any other row by up to 5.
 */
const notable = ({ key, delta }: ComparisonRow) => Math.abs(delta) > (key === "sleep" ? 60 : CHANGE_POINTS);

/** What would be untrue of one recording, right after it. */
function untrue(recordings: readonly SleepSummary[], { sessionId, endedAt }: SleepSummary, usualHours: number) {
  const now = new Date(Date.parse(endedAt) + 10 * MINUTE);
  // The array holds the whole life, so recordings that end later are hidden here; otherwise a
  // morning would be judged with nights still to come.
  const known = recordings.filter((other) => Date.parse(other.endedAt) <= now.getTime());
  const nights = markNights(known, nightStamp(now));
  const main = mainNights(nights);
  const night = nights.find((one) => one.sessionId === sessionId);
  // A recording that markNights leaves out is reported as a failure, not passed over.
  if (!night) return ["no night"];

  const today = dayStamp(now);
  const clocks = rhythm(sleepWindows(night, main));
  const line = nightLine(night, main);
  // Stays null when there is no rhythm to compare with, and the claim about two figures is then
  // not made.
  const earlier = clocks && earlierThanUsual(bedtimeClock(night), main, sessionId);
  const week = analyseWeekLocally(weeklyInsightInput({ nights, log: null, caffeine: null, end: today }));
  const { versus, trend } = periodAnalysis(main.slice(0, 7), main.slice(7));
  // Both are in milliseconds. Where youData has no average yet, the usual hours stand in and pass
  // the check, while a null from weekPreview is skipped.
  const averages = [
    weekPreview(main, today).sleepMs,
    (youData(main, now.getTime()).averageMin ?? usualHours * 60) * MINUTE,
  ];
  // Some limits in numbers: being 15 minutes earlier must go with a bedDeltaMin of -15, so that
  // the sum is 0, and with 8 usual hours an average from 7.5 to 8.5 passes. The shifts of bedtime
  // and waking are added without their signs, so 12 and -12 make 24 and exceed 20.
  const claims: Record<string, boolean> = {
    "too short": deepReading(night, main, null).issue === "short",
    "other hours than usual":
      clocks !== null && Math.abs(clocks.bedDeltaMin) + Math.abs(clocks.wakeDeltaMin) > CHANGE_MIN,
    "two figures for one thing": clocks !== null && earlier !== null && earlier + clocks.bedDeltaMin !== 0,
    "better or worse than others": compareWithRecent(night, main)?.rows.some(notable) === true,
    "a bad night": nightSignals(night, main).length > 0,
    "praise for more sleep": line.kind === "longer" || line.kind === "best",
    "a week with a fault": week.causes.some(({ tone }) => tone === "watch"),
    "another average": averages.some((ms) => ms !== null && Math.abs(ms / HOUR - usualHours) > 0.5),
    "a better or worse week": Math.abs(versus?.scoreDelta ?? 0) + Math.abs(trend?.delta ?? 0) > CHANGE_POINTS,
  };
  return Object.keys(claims).filter((claim) => claims[claim]);
}

// The second value is the average sleep in hours that the figures are held to.
test.each<[name: LifeName, usualHours: number]>([
  ["to bed at 18:00", 8],
  ["up at 18:00", 8],
  ["three pieces and a nap", 8],
  ["the week after the clocks change", 8],
  ["up for a while every third night", 8],
  ["asleep before midnight, and again after it", 8],
  ["a siesta every day, not yet today", 5],
  ["a forgotten recording among the nights", 8],
  ["three nights after a try-out", 8],
  ["one night in five", 8],
])("nothing untrue is said after any recording: %s", (name, usualHours) => {
  const { nights } = SMALL_LIVES[name];
  // On the first morning nobody knows of a siesta yet.
  const said = nights.slice(0, -1).map((night) => [night.endedAt, ...untrue(nights, night, usualHours)]);
  // Each entry begins with the time the recording ended, so a length of 1 means no claims.
  // Comparing with an empty list makes a failure print the morning and its claims.
  expect(said.filter(({ length }) => length > 1)).toEqual([]);
});
