import {
  CHALLENGE_TIERS,
  type ChallengeAttempt,
  type ChallengeData,
  type ChallengeEnrollment,
} from "@/lib/challenge/types";
import { api } from "@/lib/http/api";
import * as json from "@/lib/json/readers";
import type { BuddyId, SleepSummary } from "@/lib/night/types";
import { isSleepTypeId, type SleepTypeId } from "@/lib/profile/sleepType";
import { readSupSummary } from "@/lib/sup/readSupSummary";
import type { SupSummary } from "@/lib/sup/types";
import { deviceTimeZone } from "@/lib/time/dayKeys";

export type CloudProfile = {
  displayName: string;
  nickname: string | null;
  /** How often the nickname may still change; absent means 2. */
  editsRemaining?: number;
};

/** The last three fields go only with a challenge that has a start. */
export type SyncProfile = {
  buddyId: BuddyId;
  enrolledDays: ChallengeEnrollment["days"] | null;
  enrolledAt?: string;
  challengeTimeZone?: string;
  /** Earlier challenges, oldest first. */
  challengeEnrollments?: ChallengeEnrollment[];
};

/** A night as it is uploaded. Its sounds and events stay on the device. */
export type NightUpload = ReturnType<typeof nightUpload>;

// The outbox compares nights by their text, so the fields keep this order.
function nightUpload(night: SleepSummary) {
  return {
    captureMode: night.captureMode,
    summaryVersion: night.summaryVersion ?? null,
    sessionId: night.sessionId,
    startedAt: night.startedAt,
    endedAt: night.endedAt,
    durationMs: night.durationMs,
    sleepMs: night.sleepMs,
    score: night.score,
    scoreVersion: night.scoreVersion ?? null,
    quietRatio: night.quietRatio ?? null,
    snoreMs: night.snoreMs ?? null,
    eventCounts: night.eventCounts,
    recovered: night.recovered === true,
    shadowDiff: night.shadowDiff ?? null,
  };
}

export function cloudNights(nights: readonly SleepSummary[]): NightUpload[] {
  return nights.filter((night) => night.captureMode !== "mock").map(nightUpload);
}

const readProfile = json.field(
  "profile",
  json.object<CloudProfile>({
    displayName: json.string,
    nickname: json.nullable(json.string),
    editsRemaining: json.optional(json.number),
  }),
);

export async function loadCloudProfile(token: string, signal?: AbortSignal): Promise<CloudProfile> {
  return readProfile(await api("/me", { token, signal }));
}

export async function upsertCloudProfile(
  token: string,
  body: SyncProfile,
  signal?: AbortSignal,
): Promise<CloudProfile> {
  return readProfile(await api("/me", { method: "PATCH", token, body, signal }));
}

export async function saveCloudNickname(token: string, nickname: string): Promise<CloudProfile> {
  return readProfile(await api("/me/nickname", { method: "PATCH", token, body: { nickname } }));
}

export async function syncNights(token: string, nights: readonly NightUpload[], signal?: AbortSignal): Promise<void> {
  if (nights.length === 0) return;
  await api("/nights", { method: "PUT", token, body: { nights, timeZone: deviceTimeZone() }, signal });
}

const readAttempt = json.object<ChallengeAttempt>({
  days: json.oneOf(CHALLENGE_TIERS),
  startedAt: json.string,
  timeZone: json.string,
  closedAt: json.nullable(json.string),
  completed: json.flag,
  eligible: json.flag,
});

const readChallenges = json.object<ChallengeData>({
  attempts: json.list(readAttempt),
  claimed: json.goodRows(json.oneOf(CHALLENGE_TIERS)),
});

export function fetchChallenges(token: string, signal?: AbortSignal): Promise<ChallengeData> {
  return api("/challenges", { token, signal }).then(readChallenges);
}

export function fetchSup(token: string, signal?: AbortSignal): Promise<SupSummary> {
  return api("/sup", { token, signal }).then(readSupSummary);
}

export async function fetchQuizResult(token: string, signal?: AbortSignal): Promise<SleepTypeId | null> {
  const reply = await api("/quiz/result", { token, signal }).then(json.fields);
  const { typeId } = json.fieldsOf(reply.result);
  return isSleepTypeId(typeId) ? typeId : null;
}

/** At most one claim besides the time zone. */
export type QuestClaim = { checkin?: true; planDay?: string; highlight?: true; report?: true };

export type QuestClaimReply = SupSummary & {
  /** False when that evening was not paid. */
  planPaid?: boolean;
};

export async function claimQuestRewards(
  token: string,
  body: { timeZone: string } & QuestClaim,
): Promise<QuestClaimReply> {
  const reply = await api("/sup/quests", { method: "POST", token, body });
  return { ...readSupSummary(reply), planPaid: json.field("planPaid", json.optional(json.boolean))(reply) };
}
