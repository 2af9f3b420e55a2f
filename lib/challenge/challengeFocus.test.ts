import { testNight } from "@/testing/testNight";
import { DAY } from "@/lib/time/durations";

import {
  canJoinSleepChallenge,
  challengeSnapshot,
  cloudCompletedChallengeDays,
  cloudFinishedChallengeDays,
  sleepChallengeFocus,
} from "./challengeFocus";
import type { ChallengeAttempt, ChallengeDays, ChallengeEnrollment } from "./types";

/** A night `ago` days before now, in UTC. */
const nights = (from: number, to: number, score = 85) =>
  Array.from({ length: from - to + 1 }, (_, index) =>
    testNight(new Date(Date.now() - (from - index) * DAY).toISOString(), { score }),
  );
const joined = (ago: number, days: ChallengeDays = 7): ChallengeEnrollment => ({
  days,
  startedAt: new Date(Date.now() - ago * DAY).toISOString(),
  timeZone: "UTC",
});

test("a running attempt shows its own nights only", () => {
  const focus = sleepChallengeFocus(nights(8, 0), joined(3), [joined(8)]);
  expect(focus).toMatchObject({ focusDays: 7, joined: true, failed: false, progress: 3 });
});

test("a finished length without a good average can be done again, and opens the longer ones", () => {
  const focus = sleepChallengeFocus(nights(8, 1, 60), joined(9), []);
  expect(focus).toEqual({
    focusDays: 7,
    completedDays: [],
    finishedDays: [7],
    progress: 0,
    failed: false,
    joined: false,
  });
  const join = (days: ChallengeDays) => canJoinSleepChallenge(days, focus, false, 7);
  expect(([7, 14, 21] as const).map(join)).toEqual([true, true, true]);
});

test("an attempt whose days have passed has failed and can be joined again", () => {
  const focus = sleepChallengeFocus([], joined(11), []);
  expect(focus).toMatchObject({ joined: true, failed: true, finishedDays: [] });
  expect(canJoinSleepChallenge(7, focus, true, 7)).toBe(true);
  expect(canJoinSleepChallenge(21, focus, false, 7)).toBe(false);
  expect(canJoinSleepChallenge(21, focus, true, 21)).toBe(true);
});

test("the server's word counts, too", () => {
  const attempt = (days: ChallengeDays, eligible: boolean): ChallengeAttempt => ({
    ...joined(30, days),
    closedAt: null,
    completed: true,
    eligible,
  });
  const data = { attempts: [attempt(14, false)], claimed: [7 as const] };
  expect([cloudCompletedChallengeDays(data), cloudFinishedChallengeDays(data)]).toEqual([[7], [7, 14]]);
  expect(sleepChallengeFocus([], null, [], [7], [7, 14])).toMatchObject({ focusDays: 14, joined: false });
  const all = sleepChallengeFocus([], joined(1), [], [7, 14, 21]);
  expect(all).toMatchObject({ focusDays: null, joined: false });
  expect(canJoinSleepChallenge(7, all, true, 7)).toBe(false);
});

test("nothing joined is no progress", () => {
  const nothing = { progress: 0, failed: false, completed: false, eligible: false };
  expect(challengeSnapshot(nights(3, 1), null, 7)).toEqual(nothing);
  expect(challengeSnapshot(nights(3, 1), joined(20).startedAt, 10)).toEqual(nothing);
});
