import * as json from "@/lib/json/readers";
import { deviceTimeZone, isTimeZone } from "@/lib/time/dayKeys";

import { challengeProgress, isChallengeDays } from "./rewardRules";
import type { ChallengeAttempt, ChallengeData, ChallengeEnrollment, StoredChallenge } from "./types";

const EARLIEST_START = Date.UTC(2020, 0, 1);

const readDays = json.guarded(isChallengeDays);
const readStart = json.where(json.string, (start) => Date.parse(start) >= EARLIEST_START);
const readZone = json.guarded(isTimeZone);

/** The usable ones of a list that may hold anything. */
export const readEnrollments = json.or(
  json.goodRows(json.object<ChallengeEnrollment>({ days: readDays, startedAt: readStart, timeZone: readZone })),
  [],
);

const readStored = json.object<StoredChallenge>({
  days: readDays,
  startedAt: json.or(readStart, null),
  timeZone: (zone) => (isTimeZone(zone) ? zone : deviceTimeZone()),
  history: readEnrollments,
  fromGuest: (flag) => (flag === true ? flag : undefined),
});

/** The running attempt as one of a list; null while its start isn't known. */
export function currentEnrollment(challenge: StoredChallenge | null): ChallengeEnrollment | null {
  if (!challenge?.startedAt) return null;
  const { days, startedAt, timeZone } = challenge;
  return { days, startedAt, timeZone };
}

export function parseStoredChallenge(text: string | null): StoredChallenge | null {
  if (!text) return null;
  // The oldest records hold the length alone.
  return json.parse(text, (value) => readStored(isChallengeDays(value) ? { days: value } : value));
}

function startOf(enrollment: ChallengeEnrollment): number {
  return Date.parse(enrollment.startedAt);
}

function isRunning({ days, startedAt, timeZone, closedAt, completed }: ChallengeAttempt): boolean {
  return closedAt === null && !completed && !challengeProgress([], startedAt, days, timeZone).failed;
}

/**
 * Joins the device's record with the server's attempts: the attempt that began last is the running one. One that was
 * joined as a guest yields to one of the account that can still be finished.
 */
export function reconcileChallenge(local: StoredChallenge | null, cloud: ChallengeData): StoredChallenge | null {
  const open = readEnrollments(cloud.attempts.filter((attempt) => attempt.closedAt === null));
  const latestOpen = open.reduce<ChallengeEnrollment | null>(
    (latest, attempt) => (latest && startOf(latest) >= startOf(attempt) ? latest : attempt),
    null,
  );
  const own = currentEnrollment(local);
  // An attempt joined on this device and not uploaded yet is newer than all that the server knows.
  const newest = own !== null && !(latestOpen && startOf(latestOpen) >= startOf(own));
  const yields = local?.fromGuest && cloud.attempts.some(isRunning);
  const current = latestOpen && (yields || !newest) ? latestOpen : local;
  if (!current) return null;

  const currentStart = current.startedAt === null ? Infinity : Date.parse(current.startedAt);
  const earlier = new Map<string, ChallengeEnrollment>();
  for (const attempt of [...(local?.history ?? []), ...readEnrollments(cloud.attempts), ...(own ? [own] : [])]) {
    if (startOf(attempt) < currentStart) earlier.set(`${attempt.days}:${startOf(attempt)}`, attempt);
  }
  const { days, startedAt, timeZone } = current;
  return { days, startedAt, timeZone, history: [...earlier.values()].sort((a, b) => startOf(a) - startOf(b)) };
}
