import type { SleepSummary } from "@/lib/night/types";

/** The only lengths of a challenge, in nights. */
export const CHALLENGE_TIERS = [7, 14, 21] as const;

export type ChallengeDays = (typeof CHALLENGE_TIERS)[number];

/** One attempt at a challenge; its start and zone never change after joining. */
export type ChallengeEnrollment = {
  days: ChallengeDays;
  /** ISO 8601. */
  startedAt: string;
  /** The device's IANA zone at the moment of joining: the attempt's days are counted in it. */
  timeZone: string;
};

/** What the device keeps for one user: the running attempt and the earlier ones, oldest first. */
export type StoredChallenge = Omit<ChallengeEnrollment, "startedAt"> & {
  /** Null in records so old that they named a length only. */
  startedAt: string | null;
  history: ChallengeEnrollment[];
  /** Joined as a guest, and the account's own attempts aren't known yet. */
  fromGuest?: true;
};

/** One attempt as the server records it. */
export type ChallengeAttempt = ChallengeEnrollment & {
  /** Null while the attempt is open. */
  closedAt: string | null;
  /** All nights of its length were counted. */
  completed: boolean;
  /** Completed, with an average score that earns the reward. */
  eligible: boolean;
};

export type ChallengeData = {
  attempts: ChallengeAttempt[];
  /** Lengths whose reward has been paid. */
  claimed: ChallengeDays[];
};

/** A counted night and the day it counts for, in the attempt's zone. */
export type ChallengeNight = SleepSummary & { localDate: string };

export type ChallengeProgress = {
  progress: number;
  /** Of the counted nights' scores, not rounded. */
  average: number | null;
  completed: boolean;
  /** The window has passed with nights missing. */
  failed: boolean;
  eligible: boolean;
  minScore: number | null;
  /** Oldest day first. */
  nights: ChallengeNight[];
};

export type ChallengeSnapshot = Pick<ChallengeProgress, "progress" | "failed" | "completed" | "eligible">;

export type ChallengeFocus = {
  /** The first length that isn't completed yet; null when all are. */
  focusDays: ChallengeDays | null;
  completedDays: ChallengeDays[];
  /** Completed, whether or not the average earned the reward. */
  finishedDays: ChallengeDays[];
  /** Nights counted in the running attempt at the focus length. */
  progress: number;
  failed: boolean;
  /** There is such an attempt. */
  joined: boolean;
};
