import { ACCOUNT_DATA_DELETED, accountDataOperation, registerAccountTeardown } from "@/lib/app/accountData";
import { type KeyValueStore, keyValueStore } from "@/native/keyValueStore";
import { otherTabs } from "@/native/otherTabs";

import { createSerialQueue } from "./serialQueue";

export type RecordDefinition<T> = {
  /** The identity's own key follows after a colon, unless `keyFor` says otherwise. */
  key: string;
  keyFor?: (identity: string) => string;
  /** Turns stored text into a valid value; null when it can't be read at all. */
  parse(text: string): T | null;
  empty: T;
  /** Bare text where the value isn't kept as JSON. */
  stringify?: (value: T) => string;
  /** A change that can't be saved stays until the app ends, and is saved with the next one. */
  keepUnsaved?: boolean;
};

/**
 * "loading" is not yet read, "ready" holds the stored (or the empty) value, "failed" could not be
 * read: its value is empty and nothing is saved over what is stored.
 */
export type RecordState<T> = { status: "loading" | "ready" | "failed"; value: T };

export type RecordStore<T> = {
  /** The live copy of one identity; the same object until it changes. */
  snapshot(identity: string): RecordState<T>;
  subscribe(identity: string, listener: () => void): () => void;
  /** Reads the record once; after a failure the next call reads again. */
  load(identity: string): Promise<T>;
  /**
   * Changes the record and saves it; the live copy shows the change at once and takes it back when
   * the save fails, unless `keepUnsaved` is set. Fails, too, when the stored record can't be read.
   */
  update(identity: string, change: (value: T) => T): Promise<T>;
};

type Held<T> = {
  state: RecordState<T>;
  stored: T;
  reading: Promise<T> | null;
  saves: ReturnType<typeof createSerialQueue>;
};

export function createRecordStore<T>(
  definition: RecordDefinition<T>,
  storage: Pick<KeyValueStore, "getItem" | "setItem"> = keyValueStore,
): RecordStore<T> {
  const { empty, parse, stringify = JSON.stringify } = definition;
  const keyFor = definition.keyFor ?? ((identity: string) => `${definition.key}:${identity}`);
  const records = new Map<string, Held<T>>();
  const listeners = new Map<string, Set<() => void>>();
  let unread: RecordState<T> = { status: "loading", value: empty };

  const held = (identity: string): Held<T> => {
    const known = records.get(identity);
    if (known) return known;
    const record: Held<T> = { state: unread, stored: empty, reading: null, saves: createSerialQueue() };
    records.set(identity, record);
    return record;
  };
  const tell = (identity: string) => listeners.get(identity)?.forEach((listener) => listener());
  const publish = (identity: string, record: Held<T>, state: RecordState<T>) => {
    record.state = state;
    // A record that was forgotten meanwhile speaks to nobody.
    if (records.get(identity) === record) tell(identity);
  };
  const forget = (identities: string[]) => {
    identities.forEach((identity) => records.delete(identity));
    // A new object, so that a screen that shows the record reads it again.
    unread = { ...unread };
    identities.forEach(tell);
  };

  const readStored = async (identity: string, record: Held<T>): Promise<T> => {
    try {
      return await accountDataOperation(async (assertLive) => {
        const text = await storage.getItem(keyFor(identity));
        assertLive();
        const value = text === null ? empty : parse(text);
        if (value === null) throw new Error("record_unreadable");
        record.stored = value;
        publish(identity, record, { status: "ready", value });
        return value;
      });
    } catch (failure) {
      // Stopped by an account deletion, it was not read at all.
      if (failure instanceof Error && failure.message === ACCOUNT_DATA_DELETED) forget([identity]);
      else if (record.state.status !== "failed") publish(identity, record, { status: "failed", value: empty });
      throw failure;
    } finally {
      record.reading = null;
    }
  };
  const read = async (identity: string, record: Held<T>): Promise<T> => {
    if (record.state.status === "ready") return record.state.value;
    record.reading ??= readStored(identity, record);
    return record.reading;
  };

  registerAccountTeardown(() => forget([...records.keys()]));
  otherTabs.onStored((key) => forget([...records.keys()].filter((identity) => keyFor(identity) === key)));

  return {
    snapshot: (identity) => records.get(identity)?.state ?? unread,
    subscribe(identity, listener) {
      const own = listeners.get(identity) ?? new Set();
      listeners.set(identity, own.add(listener));
      return () => own.delete(listener);
    },
    load: (identity) => read(identity, held(identity)),
    update: (identity, change) =>
      accountDataOperation(async (assertLive) => {
        const record = held(identity);
        await read(identity, record);
        assertLive();
        const before = record.state.value;
        const value = change(before);
        if (value === before) return value;
        publish(identity, record, { status: "ready", value });
        try {
          // One save after the other, each whole: the last change is what stays stored.
          await record.saves.run(async () => {
            assertLive();
            await storage.setItem(keyFor(identity), stringify(value));
            record.stored = value;
          });
        } catch (failure) {
          if (record.state.value === value && !definition.keepUnsaved) {
            publish(identity, record, { status: "ready", value: record.stored });
          }
          throw failure;
        }
        return value;
      }),
  };
}
