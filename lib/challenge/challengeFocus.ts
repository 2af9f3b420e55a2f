/*
 * Works out which challenge length to show first and how far the user is in it, from the sleep
 * nights, local enrollments and the server's record. The two cloud functions reduce server data to
 * lists of lengths, which the focus function merges with progress recomputed from the nights. Its
 * completed and finished lists then decide which lengths may be joined. Nothing is stored here, so
 * results follow from the arguments alone.
 */
import type { SleepSummary } from "@/lib/night/types";

import { challengeProgress, isChallengeDays } from "./rewardRules";
import {
  CHALLENGE_TIERS,
  type ChallengeAttempt,
  type ChallengeData,
  type ChallengeDays,
  type ChallengeEnrollment,
  type ChallengeFocus,
  type ChallengeSnapshot,
} from "./types";

/**
 * A claimed length counts whatever its attempts say. Filtering the tiers keeps their order and
 * lists a length once, however many attempts match.
 */
function cloudDays(data: ChallengeData | null, counts: (attempt: ChallengeAttempt) => boolean): ChallengeDays[] {
  if (!data) return [];
  return CHALLENGE_TIERS.filter(
    (days) => data.claimed.includes(days) || data.attempts.some((attempt) => attempt.days === days && counts(attempt)),
  );
}

/** Lengths whose reward the server has paid or will pay. */
export function cloudCompletedChallengeDays(data: ChallengeData | null): ChallengeDays[] {
  return cloudDays(data, (attempt) => attempt.completed && attempt.eligible);
}

/** Lengths the server saw through to the last night, rewarded or not. */
export function cloudFinishedChallengeDays(data: ChallengeData | null): ChallengeDays[] {
  return cloudDays(data, (attempt) => attempt.completed);
}

/** Which length the challenge screens put in front, and how far the user is in it. */
export function sleepChallengeFocus(
  nights: readonly SleepSummary[],
  current: ChallengeEnrollment | null,
  history: readonly ChallengeEnrollment[],
  cloudCompletedDays: readonly ChallengeDays[] = [],
  cloudFinishedDays: readonly ChallengeDays[] = [],
): ChallengeFocus {
  const enrollments = current ? [...history, current] : history;
  const attempts = enrollments.map((enrollment, index) => {
    const { startedAt, days, timeZone } = enrollment;
    // Each attempt is measured with the start of the one after it, so history has to run from
    // oldest to newest. The last entry has no successor and passes undefined.
    const next = enrollments[index + 1]?.startedAt;
    return { enrollment, ...challengeProgress(nights, startedAt, days, timeZone, next) };
  });
  const has = (days: ChallengeDays, state: "eligible" | "completed") =>
    attempts.some((attempt) => attempt.enrollment.days === days && attempt[state]);

  const completedDays = CHALLENGE_TIERS.filter((days) => cloudCompletedDays.includes(days) || has(days, "eligible"));
  const finishedDays = CHALLENGE_TIERS.filter(
    (days) => completedDays.includes(days) || cloudFinishedDays.includes(days) || has(days, "completed"),
  );
  // The first tier without a reward, so finishing 7 nights below the target keeps 7 in front. It
  // is null once no tier is left.
  const focusDays = CHALLENGE_TIERS.find((days) => !completedDays.includes(days)) ?? null;
  // Compared by reference, so a past attempt of the same length can't pass for the running one. If
  // 7 is enrolled but already rewarded, focus is 14, nothing matches, and the result is progress 0
  // and not joined.
  const running = attempts.find(
    ({ enrollment, completed }) => enrollment === current && enrollment.days === focusDays && !completed,
  );
  return {
    focusDays,
    completedDays,
    finishedDays,
    progress: running?.progress ?? 0,
    failed: running?.failed ?? false,
    joined: running !== undefined,
  };
}

/** The longer challenges open once seven nights have been finished. */
export function canJoinSleepChallenge(
  days: ChallengeDays,
  { completedDays, finishedDays }: Pick<ChallengeFocus, "completedDays" | "finishedDays">,
  rejoin: boolean,
  enrolledDays: ChallengeDays | null,
): boolean {
  // Comes first, so that not even a rejoin reopens a rewarded length.
  if (completedDays.includes(days)) return false;
  return days === 7 || finishedDays.includes(7) || (rejoin && enrolledDays === days);
}

export function challengeSnapshot(
  nights: readonly SleepSummary[],
  startedAt: string | null,
  days: number,
  timeZone?: string,
): ChallengeSnapshot {
  // The length check also narrows the plain number to a tier, which challengeProgress takes.
  if (!startedAt || !isChallengeDays(days)) return { progress: 0, failed: false, completed: false, eligible: false };
  const { progress, failed, completed, eligible } = challengeProgress(nights, startedAt, days, timeZone);
  return { progress, failed, completed, eligible };
}

export function challengeDayCount(
  nights: readonly SleepSummary[],
  startedAt: string | null,
  days: number,
  timeZone?: string,
): number {
  return challengeSnapshot(nights, startedAt, days, timeZone).progress;
}
