import { useCallback, useEffect, useLayoutEffect, useRef, useState } from "react";

import type { TranslationKey } from "@/i18n/translate";
import { useAuth } from "@/lib/account/auth";

import { errorKey, isSessionExpired } from "./appError";
import { useConnectivity } from "./connectivity";

/** Server data on a screen. Data of the same key stays visible while it reloads or after it failed. */
export type RemoteResource<T> = {
  data: T | null;
  error: TranslationKey | null;
  loading: boolean;
  refresh(): void;
  /** Puts the reply of another call in place at once. */
  setData(value: T): void;
};

export type ResourceOptions<T> = {
  /** Names the resource with everything that changes its content. */
  key: string;
  enabled: boolean;
  /** Keeps its identity for the same key. */
  fetch(signal: AbortSignal): Promise<T>;
  fallback: TranslationKey;
  /** The sign-in that the fetch uses; it ends when the server no longer accepts it. */
  token?: string;
};

type Entry<T> = { key: string; data: T | null; error: TranslationKey | null; loading: boolean };

export function useRemoteResource<T>({ key, enabled, fetch, fallback, token }: ResourceOptions<T>): RemoteResource<T> {
  const { online, active, revision } = useConnectivity();
  const { invalidateSession } = useAuth();
  const [entry, setEntry] = useState<Entry<T> | null>(null);
  const [refreshes, setRefreshes] = useState(0);
  const latestKey = useRef(key);
  const latestRequest = useRef(0);
  const canFetch = enabled && online && active;

  useLayoutEffect(() => {
    latestKey.current = key;
  }, [key]);

  useEffect(() => {
    if (!canFetch) return undefined;
    const cancel = new AbortController();
    const request = ++latestRequest.current;
    const valid = () => !cancel.signal.aborted && request === latestRequest.current && key === latestKey.current;
    const write = (change: Partial<Entry<T>>) =>
      setEntry((held) => ({ key, data: held?.key === key ? held.data : null, error: null, loading: false, ...change }));

    const run = async () => {
      await Promise.resolve();
      if (!valid()) return;
      write({ loading: true });
      try {
        const data = await fetch(cancel.signal);
        if (valid()) write({ data });
      } catch (failure) {
        if (!valid()) return;
        if (token && isSessionExpired(failure)) void invalidateSession(token);
        write({ error: errorKey(failure, fallback) });
      }
    };
    void run();
    return () => cancel.abort();
  }, [key, canFetch, revision, refreshes, fetch, fallback, token, invalidateSession]);

  const refresh = useCallback(() => setRefreshes((count) => count + 1), []);
  const setData = useCallback(
    (data: T) => {
      if (key !== latestKey.current) return;
      latestRequest.current += 1;
      setEntry({ key, data, error: null, loading: false });
    },
    [key],
  );

  const current = entry?.key === key ? entry : null;
  return {
    data: current?.data ?? null,
    error: enabled && !online ? fallback : (current?.error ?? null),
    loading: canFetch && (current?.loading ?? true),
    refresh,
    setData,
  };
}
