import { useCallback, useEffect, useMemo, useRef, useState } from "react";

import { useAuth, useIdentity } from "@/lib/account/auth";
import { isTimeZone } from "@/lib/time/dayKeys";

import {
  CHALLENGE_RECOVERY_REQUIRED,
  enrollStoredChallenge,
  type EnrollmentResult,
  loadStoredChallenge,
  restoreStoredChallenge,
} from "./enrollment";
import type { ChallengeData, ChallengeDays, StoredChallenge } from "./types";

type Loaded = {
  /** Whose record it is. */
  identity: string;
  challenge: StoredChallenge | null;
  error: boolean;
  /** The server's attempts that it was last reconciled with. */
  reconciledWith: string | null;
};

/** A key of the fields that reconciling reads; one more night in an attempt doesn't change it. */
function attemptsKey(cloud: ChallengeData | null): string | null {
  if (!cloud) return null;
  return JSON.stringify(
    cloud.attempts.map(({ days, startedAt, timeZone, closedAt }) => [days, startedAt, timeZone, closedAt]),
  );
}

function sameRecord(a: StoredChallenge | null, b: StoredChallenge | null): boolean {
  return JSON.stringify(a) === JSON.stringify(b);
}

/** The current user's challenge, kept on the device and reconciled with the server's attempts. */
export function useChallengeEnrollment(cloud: ChallengeData | null) {
  const userId = useAuth().session?.user.id ?? null;
  const identity = useIdentity();
  const [loaded, setLoaded] = useState<Loaded | null>(null);
  const [tries, setTries] = useState(0);
  /** Incremented by each load and join, so that older results are dropped. */
  const generation = useRef(0);
  const joining = useRef(false);

  const held = identity !== null && loaded?.identity === identity ? loaded : null;
  const cloudKey = useMemo(() => attemptsKey(cloud), [cloud]);
  const reconciled = userId === null || (cloudKey !== null && held?.reconciledWith === cloudKey);

  const watchGeneration = useCallback(() => {
    const started = generation.current;
    const wanted = () => generation.current === started;
    const assertWanted = () => {
      if (!wanted()) throw new Error("challenge_cancelled");
    };
    return { wanted, assertWanted };
  }, []);

  useEffect(() => {
    if (identity === null) return undefined;
    generation.current += 1;
    const { wanted, assertWanted } = watchGeneration();
    const finish = (challenge: StoredChallenge | null, error: boolean) => {
      if (wanted()) setLoaded({ identity, challenge, error, reconciledWith: null });
    };
    loadStoredChallenge(userId, assertWanted).then(
      (challenge) => finish(challenge, false),
      () => finish(null, true),
    );
    return () => {
      generation.current += 1;
    };
  }, [identity, userId, tries, watchGeneration]);

  const mayReconcile = held !== null && !held.error && !reconciled;
  useEffect(() => {
    if (!mayReconcile || !cloud || userId === null) return undefined;
    let abandoned = false;
    const { wanted, assertWanted } = watchGeneration();
    const finish = (change: (before: Loaded) => Partial<Loaded>) => {
      if (!abandoned && wanted()) setLoaded((before) => before && { ...before, ...change(before) });
    };
    restoreStoredChallenge(userId, cloud, assertWanted).then(
      (challenge) =>
        finish((before) => ({
          challenge: sameRecord(before.challenge, challenge) ? before.challenge : challenge,
          reconciledWith: attemptsKey(cloud),
        })),
      () => finish(() => ({ error: true })),
    );
    return () => {
      abandoned = true;
    };
  }, [mayReconcile, cloud, userId, watchGeneration]);

  // What a guest joined may yet yield to the account's own attempt: until that is known, nothing may upload it.
  const challenge = held?.challenge?.fromGuest ? null : (held?.challenge ?? null);
  const blocked =
    held === null ||
    held.error ||
    challenge?.startedAt === null ||
    !reconciled ||
    (userId !== null && cloud !== null && !cloud.attempts.every((attempt) => isTimeZone(attempt.timeZone)));

  const enroll = useCallback(
    async (days: ChallengeDays, rejoin = false): Promise<EnrollmentResult> => {
      if (blocked || identity === null) throw new Error(CHALLENGE_RECOVERY_REQUIRED);
      if (joining.current) throw new Error("challenge_join_pending");
      joining.current = true;
      generation.current += 1;
      const { wanted, assertWanted } = watchGeneration();
      try {
        const result = await enrollStoredChallenge(userId, days, rejoin, assertWanted);
        if (wanted()) {
          setLoaded({ identity, challenge: result.challenge, error: false, reconciledWith: cloudKey });
        }
        return result;
      } finally {
        joining.current = false;
      }
    },
    [blocked, identity, userId, cloudKey, watchGeneration],
  );
  const retry = useCallback(() => setTries((count) => count + 1), []);

  const error = held?.error ?? false;
  /** The record is being read, or the server's attempts are still to come. */
  const waiting = held === null || (!error && !reconciled);
  return { challenge, ready: held !== null, blocked, waiting, error, enroll, retry };
}
