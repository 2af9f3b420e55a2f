/*
 * Checks what classicStanding reports for a user who joined the seven-night challenge some days
 * ago and slept a given row of scores. The helper builds the nights and reduces the result to four
 * values, which the table compares. History and server lists stay empty, so the nights alone
 * decide.
 */
import { DAY } from "@/lib/time/durations";
import { testNight } from "@/testing/testNight";

import { classicStanding } from "./classicStanding";

function standing(joinedDaysAgo: number | null, scores: number[]) {
  // Nights fall one day apart, starting a day after joining. Null means no enrollment.
  const joined = Date.now() - (joinedDaysAgo ?? 0) * DAY;
  const { tier, phase, finished, otherTiers } = classicStanding({
    nights: scores.map((score, index) => testNight(new Date(joined + (index + 1) * DAY).toISOString(), { score })),
    enrolledDays: joinedDaysAgo === null ? null : 7,
    enrolledAt: joinedDaysAgo === null ? null : new Date(joined).toISOString(),
    challengeTimeZone: "UTC",
    challengeHistory: [],
    cloudCompletedDays: [],
    cloudFinishedDays: [],
  });
  const open = otherTiers.filter(({ needsSeven }) => !needsSeven).map(({ days }) => days);
  return [tier?.days, phase, finished?.days ?? null, open];
}

// Expected are the tier in front, its phase, the finished length and the other tiers open now.
test.each([
  ["nothing joined", null, [], [7, "open", null, []]],
  ["three nights in", 4, [80, 80, 80], [7, "running", null, []]],
  ["the window over", 12, [80, 80, 80], [7, "failed", null, []]],
  ["seven poor nights", 8, Array<number>(7).fill(70), [7, "belowTarget", null, [14, 21]]],
  ["seven good nights", 8, Array<number>(7).fill(80), [14, "open", 7, [21]]],
])("%s", (_name, joinedDaysAgo, scores, expected) => {
  expect(standing(joinedDaysAgo, scores)).toEqual(expected);
});
