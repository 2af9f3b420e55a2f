import { accountDataOperation, registerAccountTeardown } from "@/lib/app/accountData";
import { type KeyValueStore, keyValueStore } from "@/native/keyValueStore";

export type RecordDefinition<T> = {
  /** The identity's own key follows after a colon, unless `keyFor` says otherwise. */
  key: string;
  keyFor?: (identity: string) => string;
  /** Turns stored text into a valid value; null when it can't be read at all. */
  parse(text: string): T | null;
  empty: T;
  /** Bare text where the value isn't kept as JSON. */
  stringify?: (value: T) => string;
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
   * the save fails. Fails, too, when the stored record can't be read.
   */
  update(identity: string, change: (value: T) => T): Promise<T>;
};

type Held<T> = { state: RecordState<T>; stored: T; chain: Promise<unknown>; read: Promise<T> | null };

export const RECORD_UNREADABLE = "record_unreadable";

export function createRecordStore<T>(
  definition: RecordDefinition<T>,
  storage: KeyValueStore = keyValueStore,
): RecordStore<T> {
  const { empty, parse, stringify = JSON.stringify } = definition;
  const keyFor = definition.keyFor ?? ((identity: string) => `${definition.key}:${identity}`);
  const records = new Map<string, Held<T>>();
  const listeners = new Map<string, Set<() => void>>();
  const loading: RecordState<T> = { status: "loading", value: empty };

  const held = (identity: string): Held<T> => {
    const known = records.get(identity);
    if (known) return known;
    const record: Held<T> = { state: loading, stored: empty, chain: Promise.resolve(), read: null };
    records.set(identity, record);
    return record;
  };
  const publish = (identity: string, record: Held<T>, state: RecordState<T>) => {
    record.state = state;
    // A record that was forgotten meanwhile speaks to nobody.
    if (records.get(identity) === record) listeners.get(identity)?.forEach((listener) => listener());
  };

  const read = (identity: string, record: Held<T>): Promise<T> => {
    if (record.state.status === "ready") return Promise.resolve(record.state.value);
    record.read ??= accountDataOperation(async (assertLive) => {
      const text = await storage.getItem(keyFor(identity));
      assertLive();
      const value = text === null ? empty : parse(text);
      if (value === null) throw new Error(RECORD_UNREADABLE);
      record.stored = value;
      publish(identity, record, { status: "ready", value });
      return value;
    })
      .catch((failure: unknown) => {
        publish(identity, record, { status: "failed", value: empty });
        throw failure;
      })
      .finally(() => {
        record.read = null;
      });
    return record.read;
  };

  // One save after the other, each whole: the last change is what stays stored.
  const save = (identity: string, record: Held<T>, value: T) => {
    const saved = record.chain.then(() =>
      accountDataOperation(async () => {
        await storage.setItem(keyFor(identity), stringify(value));
        record.stored = value;
      }),
    );
    record.chain = saved.catch(() => undefined);
    return saved.catch((failure: unknown) => {
      if (record.state.value === value) publish(identity, record, { status: "ready", value: record.stored });
      throw failure;
    });
  };

  registerAccountTeardown(() => {
    const forgotten = [...records.keys()];
    records.clear();
    forgotten.forEach((identity) => listeners.get(identity)?.forEach((listener) => listener()));
  });

  return {
    snapshot: (identity) => records.get(identity)?.state ?? loading,
    subscribe(identity, listener) {
      const own = listeners.get(identity) ?? new Set();
      listeners.set(identity, own.add(listener));
      return () => own.delete(listener);
    },
    load: (identity) => read(identity, held(identity)),
    async update(identity, change) {
      const record = held(identity);
      const before = await read(identity, record);
      const latest = record.state.status === "ready" ? record.state.value : before;
      const value = change(latest);
      if (value === latest) return value;
      publish(identity, record, { status: "ready", value });
      await save(identity, record, value);
      return value;
    },
  };
}
