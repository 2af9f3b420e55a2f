import { createBackoff, isRetryable, type RetryDelay } from "@/lib/app/retry";
import * as json from "@/lib/json/readers";
import { createSerialQueue } from "@/lib/store/serialQueue";
import { setAside } from "@/lib/store/setAside";
import type { KeyValueStore } from "@/native/keyValueStore";

type Night = { sessionId: string };

/** What is still to be uploaded. */
export type SyncQueue<P extends object, N extends Night> = {
  profile: P | null;
  /** One for each session; a newer copy takes the place of the older one. */
  nights: N[];
};

export type SyncStatus = {
  phase: "idle" | "pending" | "syncing" | "error";
  pendingNights: number;
};

/** Null when the text is no outbox; entries that are no nights are left out. */
export function parseSyncQueue<P extends object, N extends Night>(text: string): SyncQueue<P, N> | null {
  // The outbox sends back what it was given, so it looks no deeper than it needs to.
  const isProfile = (value: unknown): value is P => json.isObject(value);
  const isNight = (value: unknown): value is N => typeof json.fieldsOf(value).sessionId === "string";
  const read = json.object({
    profile: json.or(json.guarded(isProfile), null),
    nights: json.goodRows(json.guarded(isNight)),
  });
  return json.parseOr(text, read, null);
}

/** Sets text that is no outbox aside, so that syncing goes on from an empty one. */
export async function readOutbox<P extends object, N extends Night>(
  storage: Pick<KeyValueStore, "getItem" | "setItem" | "removeItem">,
  key: string,
  onCorrupt: () => void,
): Promise<SyncQueue<P, N> | null> {
  const text = await storage.getItem(key);
  if (!text) return null;
  const queue = parseSyncQueue<P, N>(text);
  if (queue) return queue;
  onCorrupt();
  await setAside(storage, key, text).catch(() => undefined);
  await storage.removeItem(key).catch(() => undefined);
  return null;
}

function same(a: unknown, b: unknown): boolean {
  return JSON.stringify(a) === JSON.stringify(b);
}

function merge<P extends object, N extends Night>(older: SyncQueue<P, N>, newer: SyncQueue<P, N>): SyncQueue<P, N> {
  const nights = new Map([...older.nights, ...newer.nights].map((night) => [night.sessionId, night]));
  return { profile: newer.profile ?? older.profile, nights: [...nights.values()] };
}

function holdsAnything({ profile, nights }: SyncQueue<object, Night>): boolean {
  return profile !== null || nights.length > 0;
}

export type SyncWorkerOptions<P extends object, N extends Night> = {
  read(): Promise<SyncQueue<P, N> | null>;
  write(queue: SyncQueue<P, N>): Promise<void>;
  /** Completes when the server has taken all of the batch. */
  send(batch: SyncQueue<P, N>, signal: AbortSignal): Promise<void>;
  onStatus(status: SyncStatus): void;
  onSuccess(): void;
  onFailure(failure: unknown): void;
  retryDelay?: RetryDelay;
};

export type SyncWorker<P extends object, N extends Night> = {
  /** Completes when what is new has been stored. */
  enqueue(profile: P | null, nights: readonly N[]): Promise<void>;
  setAvailable(available: boolean): void;
  retry(): void;
  dispose(): void;
};

/** Writes before it sends, and drops only what the server has taken. */
export function createSyncWorker<P extends object, N extends Night>(
  options: SyncWorkerOptions<P, N>,
): SyncWorker<P, N> {
  const { read, write, send, onStatus, onSuccess, onFailure, retryDelay } = options;
  const storage = createSerialQueue();
  const nothing: SyncQueue<P, N> = { profile: null, nights: [] };
  /** As stored. */
  let queue = nothing;
  /** Taken, not yet stored. */
  let incoming = nothing;
  let sentProfile: P | null = null;
  const sentNights = new Map<string, N>();

  let loaded = false;
  let dirty = false;
  let available = false;
  let disposed = false;
  let flushing = false;
  let blocked = false;
  let sending: AbortController | null = null;
  const backoff = createBackoff(() => void flush(), retryDelay);

  const owed = () => merge(queue, incoming);
  const report = (phase: SyncStatus["phase"]) => {
    if (!disposed) onStatus({ phase, pendingNights: owed().nights.length });
  };
  const reportRest = () => report(holdsAnything(owed()) ? "pending" : "idle");

  const store = async (step: () => Promise<void>) => {
    try {
      await storage.run(step);
    } catch (failure) {
      report("error");
      throw failure;
    }
  };

  const persist = async () => {
    if (disposed) return;
    if (!loaded) {
      const stored = await read();
      if (disposed) return;
      queue = stored ?? queue;
      loaded = true;
    }
    const taken = incoming;
    if (holdsAnything(taken)) {
      queue = merge(queue, taken);
      dirty = true;
    }
    if (!dirty) return;
    await write(queue);
    dirty = false;
    // Changes that arrived during the write are handled by their own queued step.
    if (incoming === taken) incoming = nothing;
  };

  const settle = async (sent: SyncQueue<P, N>) => {
    if (disposed) return;
    const copies = new Map(sent.nights.map((night) => [night.sessionId, night]));
    // Entries that changed during the upload stay in the outbox.
    const rest = {
      profile: same(queue.profile, sent.profile) ? null : queue.profile,
      nights: queue.nights.filter((night) => !same(night, copies.get(night.sessionId))),
    };
    await write(rest);
    queue = rest;
    dirty = false;
    sentProfile = sent.profile ?? sentProfile;
    copies.forEach((night, id) => sentNights.set(id, night));
  };

  const retryLater = () => backoff.failed(!disposed && available && !blocked);

  const fail = (failure: unknown) => {
    blocked = !isRetryable(failure);
    report("error");
    onFailure(failure);
    retryLater();
  };

  const sendQueue = async (signal: AbortSignal) => {
    await storage.settled();
    if (disposed || !available || blocked) return;
    await store(persist);
    if (disposed || !available || !holdsAnything(queue)) return;
    const batch = { ...queue };
    report("syncing");
    await send(batch, signal);
    if (disposed || signal.aborted) return;
    await store(() => settle(batch));
    backoff.reset();
    if (!disposed) onSuccess();
  };

  const flush = async () => {
    if (disposed || !available || flushing || blocked) return;
    flushing = true;
    backoff.cancel();
    const cancel = new AbortController();
    sending = cancel;
    let failed = false;
    try {
      await sendQueue(cancel.signal);
    } catch (failure) {
      // An aborted upload is no failure.
      failed = !cancel.signal.aborted;
      if (failed && !disposed) fail(failure);
    }
    sending = null;
    flushing = false;
    if (disposed || failed) return;
    reportRest();
    if (holdsAnything(owed())) void flush();
  };

  return {
    async enqueue(profile, nights) {
      if (disposed) return;
      const held = owed();
      const heldNights = new Map([...sentNights, ...held.nights.map((night) => [night.sessionId, night] as const)]);
      const news = {
        profile: profile && same(profile, held.profile ?? sentProfile) ? null : profile,
        nights: nights.filter((night) => !same(night, heldNights.get(night.sessionId))),
      };
      if (!holdsAnything(news)) return;
      incoming = merge(incoming, news);
      blocked = false;
      try {
        await store(persist);
      } catch (failure) {
        retryLater();
        throw failure;
      }
      report("pending");
      void flush();
    },
    setAvailable(now) {
      available = now;
      if (now) {
        void flush();
        return;
      }
      backoff.cancel();
      sending?.abort();
    },
    retry() {
      blocked = false;
      backoff.reset();
      void flush();
    },
    dispose() {
      disposed = true;
      backoff.cancel();
      sending?.abort();
    },
  };
}
