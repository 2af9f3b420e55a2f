import { localProfileOwner, saveLocalProfile } from "@/lib/account/localOwnership";
import { accountDataOperation } from "@/lib/app/accountData";
import { createSerialQueue } from "@/lib/store/serialQueue";
import { setAside } from "@/lib/store/setAside";
import { deviceTimeZone } from "@/lib/time/dayKeys";
import { keyValueStore } from "@/native/keyValueStore";

import { currentEnrollment, parseStoredChallenge, reconcileChallenge } from "./storedChallenge";
import type { ChallengeData, ChallengeDays, StoredChallenge } from "./types";

const GUEST = "guest";
/** Written by old versions of the app, for whoever used the device; only read now. */
const LEGACY_KEY = "zevivu.challenge";
/** Who may take the old record over: a user id, or "guest". */
const LEGACY_OWNER_KEY = "zevivu.challenge.legacy-owner.v1";

export const CHALLENGE_RECOVERY_REQUIRED = "challenge_recovery_required";

/** Throws once the caller no longer wants the result; the operation then stops where it is. */
export type AssertWanted = () => void;

export function challengeStorageKey(userId: string | null): string {
  return `zevivu.challenge.v2.${userId ?? GUEST}`;
}

const queue = createSerialQueue();

type Storage = {
  /** Throws when the account's data is being deleted or the caller no longer waits. */
  check(): void;
  read(key: string): Promise<string | null>;
  /** Text that is no challenge is set aside, so that one can be joined again or come from the server. */
  readChallenge(key: string): Promise<StoredChallenge | null>;
  write(key: string, text: string): Promise<void>;
};

/** One operation on the stored challenges after the other, checked at every step. */
function challengeOperation<T>(assertWanted: AssertWanted, work: (storage: Storage) => Promise<T>): Promise<T> {
  return queue.run(() =>
    accountDataOperation((assertLive) => {
      const check = () => {
        assertLive();
        assertWanted();
      };
      const read = async (key: string) => {
        const text = await keyValueStore.getItem(key);
        check();
        return text;
      };
      check();
      return work({
        check,
        read,
        async readChallenge(key) {
          const text = await read(key);
          try {
            return parseStoredChallenge(text);
          } catch {
            await setAside(keyValueStore, key, text ?? "").catch(() => undefined);
            await keyValueStore.removeItem(key);
            check();
            return null;
          }
        },
        async write(key, text) {
          await keyValueStore.setItem(key, text);
          check();
        },
      });
    }),
  );
}

/** The user's record; without one, whatever a guest or an old version of the app left for them. */
export function loadStoredChallenge(
  userId: string | null,
  assertWanted: AssertWanted,
): Promise<StoredChallenge | null> {
  return challengeOperation(assertWanted, async ({ check, read, readChallenge, write }) => {
    const stored = await readChallenge(challengeStorageKey(userId));
    if (stored) return stored;

    const profileOwner = await localProfileOwner();
    check();
    let leftFor = await read(LEGACY_OWNER_KEY);
    if (leftFor === null) {
      leftFor = profileOwner ?? GUEST;
      await write(LEGACY_OWNER_KEY, leftFor);
    }
    // What a guest left goes to the first account on the device, and to no second one.
    const fromGuest = leftFor === GUEST && userId !== null;
    const mayTakeOver = fromGuest ? profileOwner === null || profileOwner === userId : leftFor === (userId ?? GUEST);
    if (!mayTakeOver) return null;

    const guestRecord = fromGuest ? await readChallenge(challengeStorageKey(null)) : null;
    const left = guestRecord ?? (await readChallenge(LEGACY_KEY));
    if (!left) return null;
    const challenge = fromGuest ? { ...left, fromGuest } : left;
    if (fromGuest) await write(LEGACY_OWNER_KEY, userId);
    await write(challengeStorageKey(userId), JSON.stringify(challenge));
    return challenge;
  });
}

export function restoreStoredChallenge(
  userId: string,
  cloud: ChallengeData,
  assertWanted: AssertWanted,
): Promise<StoredChallenge | null> {
  return challengeOperation(assertWanted, async ({ readChallenge, write }) => {
    const key = challengeStorageKey(userId);
    const stored = await readChallenge(key);
    const challenge = reconcileChallenge(stored, cloud);
    const text = JSON.stringify(challenge);
    if (challenge && text !== JSON.stringify(stored)) await write(key, text);
    return challenge;
  });
}

export type EnrollmentResult = { challenge: StoredChallenge; isNew: boolean };

/** Starts an attempt now; the one that ran until now moves into the history. */
export function enrollStoredChallenge(
  userId: string | null,
  days: ChallengeDays,
  rejoin: boolean,
  assertWanted: AssertWanted,
): Promise<EnrollmentResult> {
  return challengeOperation(assertWanted, async ({ check, readChallenge, write }) => {
    const key = challengeStorageKey(userId);
    const previous = await readChallenge(key);
    const running = currentEnrollment(previous);
    if (previous && !rejoin) {
      if (!running) throw new Error(CHALLENGE_RECOVERY_REQUIRED);
      if (running.days === days) return { challenge: previous, isNew: false };
    }
    const challenge: StoredChallenge = {
      days,
      startedAt: new Date().toISOString(),
      timeZone: deviceTimeZone(),
      history: [...(previous?.history ?? []), ...(running ? [running] : [])],
    };
    await saveLocalProfile(userId, async () => {
      check();
      await write(key, JSON.stringify(challenge));
    });
    return { challenge, isNew: true };
  });
}
