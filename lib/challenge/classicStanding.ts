import type { SleepSummary } from "@/lib/night/types";

import { CHALLENGES, challengeTier } from "./catalogue";
import { sleepChallengeFocus } from "./challengeFocus";
import { challengeProgress } from "./rewardRules";
import type { ChallengeDays, ChallengeEnrollment, ChallengeProgress } from "./types";

/** Of the tier in front: "belowTarget" has all its nights, with an average too low for the reward. */
export type ClassicPhase = "open" | "running" | "failed" | "belowTarget";

type Challenges = {
  nights: readonly SleepSummary[];
  enrolledDays: ChallengeDays | null;
  enrolledAt: string | null;
  challengeTimeZone: string;
  challengeHistory: readonly ChallengeEnrollment[];
  cloudCompletedDays: readonly ChallengeDays[];
  cloudFinishedDays: readonly ChallengeDays[];
};

function phaseOf(attempt: ChallengeProgress | null): ClassicPhase {
  if (!attempt) return "open";
  // With the reward earned, the next tier would be in front.
  if (attempt.completed) return "belowTarget";
  return attempt.failed ? "failed" : "running";
}

/** Which tier stands in front, where the user is in it, and which others they may still take. */
export function classicStanding(app: Challenges) {
  const { nights, enrolledDays: days, enrolledAt: startedAt, challengeTimeZone: timeZone } = app;
  const enrollment = days && startedAt ? { days, startedAt, timeZone } : null;
  const focus = sleepChallengeFocus(
    nights,
    enrollment,
    app.challengeHistory,
    app.cloudCompletedDays,
    app.cloudFinishedDays,
  );
  const { completedDays, finishedDays } = focus;
  const shownDays = days && !completedDays.includes(days) ? days : focus.focusDays;
  const enrolled = enrollment && {
    ...enrollment,
    ...challengeProgress(nights, enrollment.startedAt, enrollment.days, timeZone),
  };
  const attempt = enrolled?.days === shownDays ? enrolled : null;
  const phase = phaseOf(attempt);
  const otherTiers = CHALLENGES.filter((tier) => tier.days !== shownDays && !completedDays.includes(tier.days))
    .filter((tier) => phase !== "running" || !finishedDays.includes(tier.days))
    .map((tier) => ({ ...tier, needsSeven: tier.days !== 7 && !finishedDays.includes(7) }));

  return {
    tier: challengeTier(shownDays),
    phase,
    attempt,
    /** The attempt that was completed, once the next tier has taken its place. */
    finished: enrolled?.completed && !attempt ? enrolled : null,
    otherTiers,
  };
}
