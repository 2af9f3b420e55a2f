import { deviceTimeZone, isChallengeDays, isTimeZone } from "./rewardRules";
import type { ChallengeData, ChallengeEnrollment, StoredChallenge } from "./types";

const EARLIEST_START = Date.UTC(2020, 0, 1);

function isStart(value: unknown): value is string {
  return typeof value === "string" && Date.parse(value) >= EARLIEST_START;
}

function readEnrollment(value: unknown): ChallengeEnrollment | null {
  const { days, startedAt, timeZone } = Object(value) as Record<string, unknown>;
  return isChallengeDays(days) && isStart(startedAt) && isTimeZone(timeZone) ? { days, startedAt, timeZone } : null;
}

/** The usable ones of a list that may hold anything. */
export function readEnrollments(values: unknown): ChallengeEnrollment[] {
  const list: unknown[] = Array.isArray(values) ? values : [];
  return list.map(readEnrollment).filter((enrollment) => enrollment !== null);
}

/** The running attempt as one of a list; null while its start isn't known. */
export function currentEnrollment(challenge: StoredChallenge | null): ChallengeEnrollment | null {
  if (!challenge?.startedAt) return null;
  const { days, startedAt, timeZone } = challenge;
  return { days, startedAt, timeZone };
}

export function parseStoredChallenge(text: string | null): StoredChallenge | null {
  if (!text) return null;
  const value: unknown = JSON.parse(text);
  if (isChallengeDays(value)) return { days: value, startedAt: null, timeZone: deviceTimeZone(), history: [] };
  const { days, startedAt, timeZone, history } = Object(value) as Record<string, unknown>;
  if (!isChallengeDays(days)) throw new Error("Invalid stored challenge");
  return {
    days,
    startedAt: isStart(startedAt) ? startedAt : null,
    timeZone: isTimeZone(timeZone) ? timeZone : deviceTimeZone(),
    history: readEnrollments(history),
  };
}

function startOf(enrollment: ChallengeEnrollment): number {
  return Date.parse(enrollment.startedAt);
}

/** Joins the device's record with the server's attempts: the attempt that began last is the running one. */
export function reconcileChallenge(local: StoredChallenge | null, cloud: ChallengeData): StoredChallenge | null {
  const open = readEnrollments(cloud.attempts.filter((attempt) => attempt.closedAt === null));
  const latestOpen = open.reduce<ChallengeEnrollment | null>(
    (latest, attempt) => (latest && startOf(latest) >= startOf(attempt) ? latest : attempt),
    null,
  );
  const own = currentEnrollment(local);
  // An attempt joined on this device and not uploaded yet is newer than all that the server knows.
  const current = latestOpen && !(own && startOf(latestOpen) < startOf(own)) ? latestOpen : local;
  if (!current) return null;

  const currentStart = current.startedAt === null ? Infinity : Date.parse(current.startedAt);
  const earlier = new Map<string, ChallengeEnrollment>();
  for (const attempt of [...(local?.history ?? []), ...readEnrollments(cloud.attempts), ...(own ? [own] : [])]) {
    if (startOf(attempt) < currentStart) earlier.set(`${attempt.days}:${startOf(attempt)}`, attempt);
  }
  const { days, startedAt, timeZone } = current;
  return { days, startedAt, timeZone, history: [...earlier.values()].sort((a, b) => startOf(a) - startOf(b)) };
}
