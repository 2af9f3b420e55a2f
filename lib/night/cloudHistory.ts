import { useCallback, useEffect, useMemo, useRef, useState } from "react";

import { useAuth } from "@/lib/account/auth";
import { accountDataOperation, registerAccountTeardown } from "@/lib/app/accountData";
import { ApiError, isSessionExpired } from "@/lib/app/appError";
import { useConnectivity } from "@/lib/app/connectivity";
import { createSerialQueue } from "@/lib/store/serialQueue";
import { keyValueStore } from "@/native/keyValueStore";

import { fetchCloudNights, parseCloudNights } from "./api";
import type { SleepSummary } from "./types";

/** "pending" has not been loaded since the start or since the device went offline. */
export type HistoryPhase = "pending" | "syncing" | "idle" | "error";

export type HistoryState = {
  /** Newest first. */
  nights: SleepSummary[];
  phase: HistoryPhase;
  /** A load succeeded once; never false again. */
  restored: boolean;
};

type HistorySources = {
  /** The nights as they were loaded last time. */
  read(): Promise<SleepSummary[]>;
  write(nights: SleepSummary[]): Promise<void>;
  load(signal: AbortSignal): Promise<SleepSummary[]>;
  onState(state: HistoryState): void;
  onUnauthorized(): void;
};

const FIRST_RETRY_MS = 2_000;
const LONGEST_RETRY_MS = 60_000;

function retryDelay(failures: number): number {
  return Math.min(LONGEST_RETRY_MS, FIRST_RETRY_MS * 2 ** Math.min(failures - 1, 5));
}

/** Trying again would bring the same refusal. */
function isFinal(failure: unknown): boolean {
  return failure instanceof ApiError && failure.status < 500 && failure.status !== 408 && failure.status !== 429;
}

/** Keeps one account's server history current while the app is online and in front. */
export function createHistoryController({ read, write, load, onState, onUnauthorized }: HistorySources) {
  let state: HistoryState = { nights: [], phase: "pending", restored: false };
  let available = false;
  let disposed = false;
  let refused = false;
  let failures = 0;
  let again = false;
  let running: AbortController | null = null;
  let timer: ReturnType<typeof setTimeout> | undefined;

  const report = (change: Partial<HistoryState>) => {
    state = { ...state, ...change };
    if (!disposed) onState(state);
  };
  const cached = read().then(
    (nights) => report({ nights }),
    () => undefined,
  );

  const fail = (failure: unknown) => {
    report({ phase: "error" });
    if (isFinal(failure)) {
      refused = true;
      if (isSessionExpired(failure)) onUnauthorized();
      return;
    }
    failures += 1;
    timer = setTimeout(run, retryDelay(failures));
  };

  const run = async () => {
    if (disposed || !available || refused || running) return;
    clearTimeout(timer);
    again = false;
    const mine = new AbortController();
    running = mine;
    const current = () => running === mine;
    try {
      await cached;
      if (!current()) return;
      report({ phase: "syncing" });
      const nights = await load(mine.signal);
      if (!current()) return;
      await write(nights);
      if (!current()) return;
      failures = 0;
      // An unchanged history stays the same list, so that nothing is worked out from it again.
      const unchanged = JSON.stringify(nights) === JSON.stringify(state.nights);
      report({ nights: unchanged ? state.nights : nights, phase: "idle", restored: true });
    } catch (failure) {
      if (!current()) return;
      fail(failure);
    }
    running = null;
    if (again) void run();
  };

  /** What arrives for the load from now on is nobody's. */
  const cancel = () => {
    clearTimeout(timer);
    running?.abort();
    running = null;
  };

  return {
    setAvailable(next: boolean) {
      available = next;
      if (next) {
        void run();
        return;
      }
      cancel();
      if (state.phase === "syncing") report({ phase: "pending" });
    },
    retry() {
      refused = false;
      failures = 0;
      if (running) again = true;
      else void run();
    },
    dispose() {
      disposed = true;
      cancel();
    },
  };
}

const cacheQueue = createSerialQueue();

function cacheKey(userId: string): string {
  return `zevivu.history.v1.${userId}`;
}

function readCache(userId: string): Promise<SleepSummary[]> {
  return accountDataOperation(() =>
    cacheQueue.run(async () => parseCloudNights(JSON.parse((await keyValueStore.getItem(cacheKey(userId))) ?? "[]"))),
  );
}

function writeCache(userId: string, nights: SleepSummary[]): Promise<void> {
  return accountDataOperation((assertLive) =>
    cacheQueue.run(async () => {
      assertLive();
      await keyValueStore.setItem(cacheKey(userId), JSON.stringify(nights));
    }),
  );
}

const SIGNED_OUT: HistoryState = { nights: [], phase: "idle", restored: true };
const NOT_LOADED: HistoryState = { nights: [], phase: "pending", restored: false };

/** The signed-in account's nights on the server; `enabled` once the device's own nights are read. */
export function useCloudHistory(enabled: boolean) {
  const { session, invalidateSession } = useAuth();
  const { online, active, revision } = useConnectivity();
  const token = session?.token;
  const userId = session?.user.id;
  const [held, setHeld] = useState<{ token: string; userId: string; state: HistoryState } | null>(null);
  const controller = useRef<ReturnType<typeof createHistoryController> | null>(null);

  useEffect(() => {
    if (!enabled || !token || !userId) return undefined;
    const history = createHistoryController({
      read: () => readCache(userId),
      write: (nights) => writeCache(userId, nights),
      load: (signal) => fetchCloudNights(token, signal),
      onState: (state) => setHeld({ token, userId, state }),
      onUnauthorized: () => void invalidateSession(token),
    });
    const forgetTeardown = registerAccountTeardown(history.dispose);
    controller.current = history;
    return () => {
      forgetTeardown();
      history.dispose();
      controller.current = null;
    };
  }, [enabled, token, userId, invalidateSession]);

  // A new revision is a new chance: the network or the app came back.
  useEffect(() => {
    controller.current?.setAvailable(online && active);
  }, [enabled, token, userId, online, active, revision]);

  const retry = useCallback(() => controller.current?.retry(), []);
  const own = held?.token === token && held?.userId === userId ? held : null;
  const state = token ? (own?.state ?? NOT_LOADED) : SIGNED_OUT;
  return useMemo(() => ({ ...state, retry }), [state, retry]);
}
