import { useCallback, useEffect, useEffectEvent, useLayoutEffect, useMemo, useRef, useState } from "react";

import type { TranslationKey } from "@/i18n/translate";
import { useAuth } from "@/lib/account/auth";
import { useSignedIn } from "@/lib/account/useSignedIn";

import { errorKey } from "./appError";
import { useConnectivity } from "./connectivity";

/** Server data on a screen. Data of the same key stays visible while it reloads or after it failed. */
export type RemoteResource<T> = {
  data: T | null;
  error: TranslationKey | null;
  loading: boolean;
  refresh(): void;
  /** Puts the reply of another call in place at once; a reply that tells only a part changes what is held by then. */
  setData(reply: T | ((held: T) => T)): void;
};

type Fetching<T> =
  | { guests?: false; fetch(token: string, signal: AbortSignal): Promise<T> }
  /** Loads without a sign-in, too. */
  | { guests: true; fetch(token: string | undefined, signal: AbortSignal): Promise<T> };

export type ResourceOptions<T> = Fetching<T> & {
  /** Names the resource with everything that changes its content; the sign-in is added to it. */
  key: string;
  enabled?: boolean;
  /** Shown while offline, and for failures without a text of their own. */
  fallback?: TranslationKey;
  /** A refused token is a failed load and no more; by default it ends the sign-in. */
  keepSession?: boolean;
  /** A change loads again while the data stays. */
  reloadOn?: string | number;
};

type Entry<T> = { key: string; data: T | null; error: TranslationKey | null; loading: boolean };

export function useRemoteResource<T>(options: ResourceOptions<T>): RemoteResource<T> {
  const { fallback = "networkError", reloadOn } = options;
  const { online, active, revision } = useConnectivity();
  const { ready } = useAuth();
  const signedIn = useSignedIn();
  const key = `${options.key}:${signedIn?.token ?? "guest"}`;
  const enabled = (options.enabled ?? true) && ready && (signedIn !== null || options.guests === true);
  const [entry, setEntry] = useState<Entry<T> | null>(null);
  const [refreshes, setRefreshes] = useState(0);
  const latestKey = useRef(key);
  const latestRequest = useRef(0);
  const canFetch = enabled && online && active;

  useLayoutEffect(() => {
    latestKey.current = key;
  }, [key]);

  const fetch = useEffectEvent((signal: AbortSignal) =>
    options.guests ? options.fetch(signedIn?.token, signal) : options.fetch(signedIn?.token ?? "", signal),
  );
  const onFailure = useEffectEvent((failure: unknown) => {
    if (!options.keepSession) signedIn?.endIfExpired(failure);
  });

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
        if (!valid()) return;
        write({ data });
      } catch (failure) {
        if (!valid()) return;
        onFailure(failure);
        write({ error: errorKey(failure, fallback) });
      }
    };
    void run();
    return () => cancel.abort();
  }, [key, canFetch, revision, refreshes, reloadOn, fallback]);

  const refresh = useCallback(() => setRefreshes((count) => count + 1), []);
  const setData = useCallback(
    (reply: T | ((held: T) => T)) => {
      if (key !== latestKey.current) return;
      latestRequest.current += 1;
      setEntry((held) => {
        const before = held?.key === key ? held.data : null;
        const data = reply instanceof Function ? before && reply(before) : reply;
        return { key, data, error: null, loading: false };
      });
    },
    [key],
  );

  const current = entry?.key === key ? entry : null;
  const data = current?.data ?? null;
  const error = enabled && !online ? fallback : (current?.error ?? null);
  const loading = canFetch && (current?.loading ?? true);
  return useMemo(() => ({ data, error, loading, refresh, setData }), [data, error, loading, refresh, setData]);
}
