import { challengeProgress, PROGRESS_BADGES, type ProgressBadge } from "@/lib/challenge/rewardRules";
import { streakLength } from "@/lib/habits/streaks";
import * as json from "@/lib/json/readers";
import { emptyLessons, mergeLessonLogs, readLessonLog } from "@/lib/lessons/lessonLog";
import type { Progress } from "@/lib/sup/types";
import { type DayKey, daysBetween, dayStamp, isTimeZone } from "@/lib/time/dayKeys";

import { nightsOf } from "./accountNights";
import { checked } from "./body";
import { challengesOf } from "./challenges";
import { dayHasCome } from "./clock";
import type { Route } from "./http";
import { ledgerOf } from "./ledger";
import { perAccount } from "./perAccount";
import type { Account, World } from "./world";

const CONSISTENT_DAYS = 7;

/** The days that make-up cards filled. */
export const coveredDays = perAccount(() => new Set<DayKey>());
const lessons = perAccount(() => ({ log: emptyLessons() }));

/** When the first week of days in a row was complete. */
function consistentAt(days: readonly DayKey[]): string | undefined {
  const back = CONSISTENT_DAYS - 1;
  const last = days.find((day, place) => daysBetween(days[place - back] ?? day, day) === back);
  return last && `${last}T12:00:00.000Z`;
}

function finishedAt(world: World, account: Account): Map<number, string | undefined> {
  const finished = challengesOf(world, account).attempts.filter(({ completed }) => completed);
  return new Map(
    finished.reverse().map(({ startedAt, days, timeZone, closedAt }) => {
      const { nights } = challengeProgress(nightsOf(account), startedAt, days, timeZone, closedAt);
      return [days, nights.at(-1)?.endedAt];
    }),
  );
}

function badgesOf(world: World, account: Account, days: readonly DayKey[]): Progress["badges"] {
  const finished = finishedAt(world, account);
  const earnedAt: Record<ProgressBadge, string | undefined> = {
    first_night: nightsOf(account).at(-1)?.endedAt,
    challenge_7: finished.get(7),
    challenge_14: finished.get(14),
    challenge_21: finished.get(21),
    consistent_7: consistentAt(days),
    open_sleeper: ledgerOf(account).find(({ source }) => source === "public_profile")?.createdAt,
  };
  return PROGRESS_BADGES.map((id) => ({ id, unlocked: earnedAt[id] !== undefined, unlockedAt: earnedAt[id] }));
}

export function progressOf(world: World, account: Account, timeZone = account.timeZone): Progress {
  const covered = [...coveredDays(account)].sort();
  const kept = new Set([...nightsOf(account).map(({ endedAt }) => dayStamp(endedAt, timeZone)), ...covered]);
  const streak = { days: [...kept].sort(), current: streakLength(kept, dayStamp(world.now(), timeZone)) };
  return {
    streak: { ...streak, covered },
    sleepStreak: streak,
    badges: badgesOf(world, account, streak.days),
    erased: [...account.erased],
  };
}

export const progressRoutes: Route[] = [
  {
    method: "GET",
    path: "/progress",
    answer: ({ query }, world, account) =>
      progressOf(world, account, checked(query.get("timeZone"), json.guarded(isTimeZone))),
  },
  {
    method: "PUT",
    path: "/progress/lessons",
    answer({ body }, world, account) {
      const held = lessons(account);
      const { read, days } = readLessonLog(body);
      const come = (day: DayKey) => dayHasCome(world, day);
      const past = { read: json.goodEntries(json.where(json.dayKey, come))(read), days: days.filter(come) };
      held.log = mergeLessonLogs(held.log, past);
      return held.log;
    },
  },
];
