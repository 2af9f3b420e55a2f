import { useEffect, useState } from "react";

import { useRecord } from "@/lib/account/useRecord";
import { useSignedIn } from "@/lib/account/useSignedIn";
import { useRemoteResource } from "@/lib/app/remoteResource";
import { useScreenResource } from "@/lib/app/screenResource";
import { MINUTE } from "@/lib/time/durations";

import { fetchDormMethods, fetchDormSleep, fetchMyDorm } from "./api";
import { MyDormStore, rememberMyDorm } from "./myDormStore";
import type { Dorm, DormMethod, DormSleep } from "./types";

const DORM_REFRESH_MS = MINUTE;
const fallback = "dmxErrNetwork";

export type MyDorm = ReturnType<typeof useMyDorm>;

/** The user's own dorm; the stored copy stands in until the server answers, and while it doesn't. */
export function useMyDorm() {
  const userId = useSignedIn()?.userId;
  // Wrapped, so that the answer "no dorm" can't be taken for no answer.
  const resource = useScreenResource<{ dorm: Dorm | null }>({
    key: "dorm",
    fetch: async (token, signal) => ({ dorm: await fetchMyDorm(token, signal) }),
    fallback,
    pollMs: DORM_REFRESH_MS,
  });
  const { data: answer, error, refresh } = resource;
  const stored = useRecord(MyDormStore).value;

  const [kept, setKept] = useState(answer);
  useEffect(() => {
    if (userId && answer) void rememberMyDorm(userId, answer.dorm).then(() => setKept(answer));
  }, [userId, answer]);

  // Once an answer is stored, the store knows better: another screen may have changed the dorm since.
  const latest = (answer === null || kept === answer) && stored !== undefined ? stored : answer?.dorm;
  const signedIn = userId !== undefined;
  const waiting = signedIn && answer === null && !error;

  const setData = (dorm: Dorm | null) => {
    resource.setData({ dorm });
    // The screen may be gone before its effects run.
    if (userId) void rememberMyDorm(userId, dorm);
  };

  return {
    data: latest ?? null,
    error,
    signedIn,
    /** The server has neither answered nor failed yet. */
    waiting,
    /** Whether there is a dorm can be told. A stored "none" holds until the server can't be asked. */
    known: !signedIn || (latest !== undefined && (latest !== null || answer !== null || error === null)),
    refresh,
    setData,
    /** Shows the dorm that an action returned, or loads it when there was none. */
    apply: (dorm: Dorm | null) => (dorm ? setData(dorm) : refresh()),
  };
}

/** The user's dorm, when it is the one that a route names. */
export function useDormOfRoute(id: unknown): MyDorm {
  const mine = useMyDorm();
  return typeof id === "string" && mine.data?.id === id.toLowerCase() ? mine : { ...mine, data: null };
}

export function useDormSleep(dormId: string, week: string | null = null) {
  return useScreenResource<DormSleep>({
    key: `dorm-sleep:${dormId}:${week ?? "now"}`,
    fetch: (token, signal) => fetchDormSleep(token, dormId, week, signal),
    fallback,
    pollMs: DORM_REFRESH_MS,
  });
}

export function useDormMethods(dormId: string) {
  return useRemoteResource<DormMethod[]>({
    key: `dorm-methods:${dormId}`,
    fetch: (token, signal) => fetchDormMethods(token, dormId, signal),
    fallback,
  });
}
