import { useCallback, useEffect, useSyncExternalStore } from "react";

import { useIdentity } from "@/lib/account/auth";

import type { RecordStore } from "./recordStore";

/** The signed-in user's (or the guest's) own record, live on every screen that shows it. */
export function useRecord<T>(store: RecordStore<T>) {
  const identity = useIdentity() ?? "";
  const subscribe = useCallback(
    (listener: () => void) => store.subscribe(identity, listener),
    [store, identity],
  );
  const { status, value } = useSyncExternalStore(
    subscribe,
    () => store.snapshot(identity),
    () => store.snapshot(identity),
  );

  const retry = useCallback(() => {
    // A failure shows as the record's own state.
    if (identity) store.load(identity).catch(() => undefined);
  }, [store, identity]);

  // Forgotten records, after a wipe, read as "loading" and are read again.
  useEffect(() => {
    if (status === "loading") retry();
  }, [status, retry]);

  const update = useCallback(
    (change: (value: T) => T) =>
      identity ? store.update(identity, change) : Promise.reject(new Error("record_without_identity")),
    [store, identity],
  );
  return { status, value, update, retry };
}
