import * as json from "@/lib/json/readers";
import { createRecordStore } from "@/lib/store/recordStore";

import { nightsDone } from "./milestones";

export const CHALLENGE_SEEN_KEY = "zevivu.challenge.seen.v1";
const MAX_ATTEMPT_LENGTH = 200;

/** The count of nights that the user last saw; one attempt is remembered. */
export type ChallengeSeen = { attempt: string; nights: number };

export function attemptId(days: number, startedAt: string): string {
  return `${days}@${startedAt}`;
}

const readSeen = json.object<ChallengeSeen>({
  attempt: json.where(json.nonEmptyString, (attempt) => attempt.length <= MAX_ATTEMPT_LENGTH),
  nights: json.count,
});

export function parseChallengeSeen(text: string | null): ChallengeSeen | null {
  return json.parseOr(text, readSeen, null);
}

export const challengeSeenStore = createRecordStore<ChallengeSeen | null>({
  key: CHALLENGE_SEEN_KEY,
  parse: parseChallengeSeen,
  empty: null,
  unreadable: "empty",
  keepUnsaved: true,
});

/** The count to show before it moves: a new attempt counts up from zero, the very first visit doesn't move. */
export function seenStart(stored: ChallengeSeen | null, attempt: string | null, nights: number, days: number): number {
  const current = nightsDone(nights, days);
  if (!attempt || !stored) return current;
  return stored.attempt === attempt ? Math.min(current, nightsDone(stored.nights, days)) : 0;
}
