import { useCallback, useEffect, useSyncExternalStore } from "react";

import { accountDataOpen } from "@/lib/app/accountData";

import { DEVICE, type DeviceRecord } from "@/lib/store/deviceRecord";
import type { RecordStore } from "@/lib/store/recordStore";

import { useIdentity } from "./auth";

/** The signed-in user's (or the guest's) own record, live on every screen that shows it. */
export function useRecord<T>(store: RecordStore<T>) {
  return useRecordOf(store, useIdentity() ?? "");
}

/** A record of the whole device, whoever is signed in. */
export function useDeviceRecord<T>({ store }: DeviceRecord<T>) {
  return useRecordOf(store, DEVICE);
}

function useRecordOf<T>(store: RecordStore<T>, identity: string) {
  const subscribe = useCallback((listener: () => void) => store.subscribe(identity, listener), [store, identity]);
  const snapshot = () => store.snapshot(identity);
  const state = useSyncExternalStore(subscribe, snapshot, snapshot);

  const retry = useCallback(() => {
    if (!identity) return;
    accountDataOpen()
      .then(() => store.load(identity))
      // A failure shows as the record's own state.
      .catch(() => undefined);
  }, [store, identity]);

  // A forgotten record reads as "loading", too, with a new state each time.
  useEffect(() => {
    if (state.status === "loading") retry();
  }, [state, retry]);

  const update = useCallback(
    (change: (value: T) => T) =>
      identity ? store.update(identity, change) : Promise.reject(new Error("record_without_identity")),
    [store, identity],
  );
  return { ...state, update, retry };
}
