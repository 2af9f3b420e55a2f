import { ACCOUNT_DATA_DELETED, accountDataOperation, registerAccountTeardown } from "@/lib/app/accountData";
import { map, parseOr, type Reader } from "@/lib/json/readers";
import { type KeyValueStore, keyValueStore } from "@/native/keyValueStore";
import { otherTabs } from "@/native/otherTabs";

import { createSerialQueue } from "./serialQueue";
import { setAside } from "./setAside";

/** JSON goes through a reader; `parse` is for other text, and gives null when it can't be read at all. */
type RecordFormat<T> = { read: Reader<T>; parse?: never } | { parse(text: string): T | null; read?: never };

export type RecordDefinition<T> = RecordFormat<T> & {
  /** The identity's own key follows after a colon, unless `keyFor` says otherwise. */
  key: string;
  keyFor?: (identity: string) => string;
  empty: T;
  /** Bare text where the value isn't kept as JSON. */
  stringify?: (value: T) => string;
  /**
   * Stored text that can't be read fails the record by default. With "empty" it reads as the empty value
   * and the next save replaces it; "setAside" first keeps a copy of it.
   */
  unreadable?: "empty" | "setAside";
  /** A change that can't be saved stays until the app ends, and is saved with the next one. */
  keepUnsaved?: boolean;
  /** A change shows only once it is written. */
  showOnceSaved?: boolean;
};

export type RecordStorage = Pick<KeyValueStore, "getItem" | "setItem" | "removeItem">;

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
  /** The state is what is stored; false until it is read, and again once another tab has stored something. */
  current: boolean;
  stored: T;
  reading: Promise<T> | null;
  saves: ReturnType<typeof createSerialQueue>;
};

/** Null when the text can't be read; the value itself may be null. */
function decode<T>(format: RecordFormat<T>, text: string): { value: T } | null {
  if (format.read)
    return parseOr(
      text,
      map(format.read, (value) => ({ value })),
      null,
    );
  const value = format.parse(text);
  return value === null ? null : { value };
}

export function createRecordStore<T>(
  definition: RecordDefinition<T>,
  storage: RecordStorage = keyValueStore,
): RecordStore<T> {
  const { empty, stringify = JSON.stringify } = definition;
  const keyFor = definition.keyFor ?? ((identity: string) => `${definition.key}:${identity}`);
  const records = new Map<string, Held<T>>();
  const listeners = new Map<string, Set<() => void>>();
  let unread: RecordState<T> = { status: "loading", value: empty };

  const hold = (identity: string, state: RecordState<T>): Held<T> => {
    const record: Held<T> = { state, current: false, stored: empty, reading: null, saves: createSerialQueue() };
    records.set(identity, record);
    return record;
  };
  const held = (identity: string) => records.get(identity) ?? hold(identity, unread);
  const tell = (identity: string) => listeners.get(identity)?.forEach((listener) => listener());
  const publish = (identity: string, record: Held<T>, state: RecordState<T>) => {
    record.state = state;
    // A record that was forgotten meanwhile notifies no listener.
    if (records.get(identity) === record) tell(identity);
  };
  const forget = (identities: string[]) => {
    identities.forEach((identity) => records.delete(identity));
    // A new object, so that a screen that shows the record reads it again.
    unread = { ...unread };
    identities.forEach(tell);
  };

  const decodeOrRecover = async (identity: string, text: string): Promise<{ value: T }> => {
    const decoded = decode(definition, text);
    if (decoded) return decoded;
    if (!definition.unreadable) throw new Error("record_unreadable");
    if (definition.unreadable === "setAside") {
      await setAside(storage, keyFor(identity), text);
      await storage.removeItem(keyFor(identity));
    }
    return { value: empty };
  };
  const readStored = async (identity: string, record: Held<T>): Promise<T> => {
    try {
      return await accountDataOperation(async (assertLive) => {
        const text = await storage.getItem(keyFor(identity));
        assertLive();
        const { value } = text === null ? { value: empty } : await decodeOrRecover(identity, text);
        assertLive();
        record.stored = value;
        record.current = true;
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
    if (record.current) return record.state.value;
    record.reading ??= readStored(identity, record);
    return record.reading;
  };
  /** What shows stays until the new text is read: a screen that falls back to "loading" loses what is typed there. */
  const readAnew = (identity: string, { state }: Held<T>) => {
    read(identity, hold(identity, state)).catch(() => undefined);
  };

  registerAccountTeardown(() => forget([...records.keys()]));
  otherTabs.onStored((key) =>
    [...records].forEach(([identity, record]) => keyFor(identity) === key && readAnew(identity, record)),
  );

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
        const write = async (value: T) => {
          assertLive();
          await storage.setItem(keyFor(identity), stringify(value));
          record.stored = value;
        };
        if (definition.showOnceSaved) {
          return record.saves.run(async () => {
            const value = change(record.stored);
            if (value === record.stored) return value;
            await write(value);
            publish(identity, record, { status: "ready", value });
            return value;
          });
        }
        const before = record.state.value;
        const value = change(before);
        if (value === before) return value;
        publish(identity, record, { status: "ready", value });
        try {
          // One save after the other, each whole: the last change is what stays stored.
          await record.saves.run(() => write(value));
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
