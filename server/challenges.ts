import { challengeProgress } from "@/lib/challenge/rewardRules";
import { readEnrollments } from "@/lib/challenge/storedChallenge";
import type { ChallengeAttempt, ChallengeData, ChallengeEnrollment } from "@/lib/challenge/types";

import { nightsOf } from "./accountNights";
import { hasCome } from "./clock";
import type { Route } from "./http";
import { pay } from "./ledger";
import { perAccount } from "./perAccount";
import type { Account, Hooks, World } from "./world";

/** Every attempt that an account ever uploaded, oldest first. */
const memory = perAccount((): { enrollments: ChallengeEnrollment[] } => ({ enrollments: [] }));

/** A new phone uploads its profile before it knows of earlier attempts, so none is ever forgotten. */
export function keepChallenges(world: World, account: Account): void {
  const {
    enrolledDays: days,
    enrolledAt: startedAt,
    challengeTimeZone: timeZone,
    challengeEnrollments,
  } = account.profile;
  const uploaded = [...readEnrollments(challengeEnrollments), ...readEnrollments([{ days, startedAt, timeZone }])];
  const begun = uploaded.filter((attempt) => hasCome(world, attempt.startedAt));
  const attempts = new Map(
    [...memory(account).enrollments, ...begun].map((attempt) => [`${attempt.days}:${attempt.startedAt}`, attempt]),
  );
  memory(account).enrollments = [...attempts.values()].sort(
    (a, b) => Date.parse(a.startedAt) - Date.parse(b.startedAt),
  );
}

export function challengesOf(world: World, account: Account): ChallengeData {
  const { enrollments } = memory(account);
  const nights = nightsOf(account);
  const attempts = enrollments.map((enrollment, index): ChallengeAttempt => {
    const { days, startedAt, timeZone } = enrollment;
    const closedAt = enrollments[index + 1]?.startedAt ?? null;
    const progress = challengeProgress(nights, startedAt, days, timeZone, closedAt, world.now().getTime());
    return { ...enrollment, closedAt, completed: progress.completed, eligible: progress.eligible };
  });
  const claimed = new Set(attempts.filter(({ eligible }) => eligible).map(({ days }) => days));
  return { attempts, claimed: [...claimed] };
}

/** Each length of challenge is paid once. */
export function payChallenges(world: World, account: Account): void {
  for (const days of challengesOf(world, account).claimed) pay(world, account, `challenge_${days}`, days);
}

export const challengeHooks: Hooks = { nightsUploaded: payChallenges };

export const challengeRoutes: Route[] = [
  { method: "GET", path: "/challenges", answer: (_call, world, account) => challengesOf(world, account) },
];
