import { ApiError, isSessionExpired } from "@/lib/app/appError";

import { createSyncWorker, parseSyncQueue, readOutbox, type SyncQueue, type SyncStatus } from "./outbox";

type Profile = { buddyId: string };
type Night = { sessionId: string; score: number };
type Batch = SyncQueue<Profile, Night>;

const RUDU = { buddyId: "rudu" };
const night = (sessionId: string, score = 80): Night => ({ sessionId, score });
const settle = () => jest.advanceTimersByTimeAsync(0);

/** A phone whose stored outbox outlives its workers, and a server that takes or refuses batches. */
function phone() {
  let stored: string | null = null;
  const sent: Batch[] = [];
  const statuses: SyncStatus[] = [];
  const answers: (() => Promise<void>)[] = [];
  const unauthorized = jest.fn();
  return {
    sent,
    statuses,
    unauthorized,
    stored: () => stored && (JSON.parse(stored) as Batch),
    /** What the next sends meet, one after another; then every send succeeds. */
    answer: (...next: (() => Promise<void>)[]) => answers.push(...next),
    start: () =>
      createSyncWorker<Profile, Night>({
        read: async () => (stored ? parseSyncQueue(stored) : null),
        write: async (queue) => {
          stored = JSON.stringify(queue);
        },
        async send(batch, signal) {
          sent.push(batch);
          const reply = answers.shift()?.();
          const calledOff = new Promise<void>((_resolve, reject) => {
            signal.addEventListener("abort", () => reject(new Error("aborted")));
          });
          await Promise.race([reply, calledOff]);
        },
        onStatus: (status) => statuses.push(status),
        onSuccess: () => undefined,
        onFailure: (failure) => isSessionExpired(failure) && unauthorized(),
      }),
  };
}

const refusal = (status: number) => () => Promise.reject(new ApiError(status));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test("nights that waited when the app was killed go out at the next start", async () => {
  const device = phone();
  const killed = device.start();
  await killed.enqueue(RUDU, [night("a"), night("b")]);
  killed.dispose();
  expect(device.sent).toEqual([]);

  const worker = device.start();
  worker.setAvailable(true);
  await settle();
  expect(device.sent).toEqual([{ profile: RUDU, nights: [night("a"), night("b")] }]);
  expect(device.stored()).toEqual({ profile: null, nights: [] });
  expect(device.statuses.at(-1)).toEqual({ phase: "idle", pendingNights: 0 });

  await worker.enqueue(RUDU, [night("a"), night("b")]);
  await settle();
  expect(device.sent).toHaveLength(1);
});

test("a night that changes while it is sent goes out again at once", async () => {
  const device = phone();
  const worker = device.start();
  let take = () => undefined as void;
  device.answer(() => new Promise<void>((resolve) => (take = resolve)));
  worker.setAvailable(true);
  await worker.enqueue(null, [night("a", 80), night("b")]);
  await settle();
  await worker.enqueue(null, [night("a", 90), night("b")]);
  take();
  await settle();
  expect(device.sent.map(({ nights }) => nights)).toEqual([[night("a", 80), night("b")], [night("a", 90)]]);
  expect(device.stored()).toEqual({ profile: null, nights: [] });
});

test("a failing server is asked again after 2, 4 and 8 seconds", async () => {
  const device = phone();
  const worker = device.start();
  device.answer(refusal(500), refusal(429), () => Promise.reject(new TypeError("Network request failed")));
  worker.setAvailable(true);
  await worker.enqueue(null, [night("a")]);
  for (const [index, wait] of [2_000, 4_000, 8_000].entries()) {
    await jest.advanceTimersByTimeAsync(wait - 1);
    expect(device.sent).toHaveLength(index + 1);
    expect(device.statuses.at(-1)?.phase).toBe("error");
    await jest.advanceTimersByTimeAsync(1);
  }
  expect(device.sent).toHaveLength(4);
  expect(device.statuses.at(-1)?.phase).toBe("idle");
});

test.each([400, 401])("a refusal with %i stops sending until something is new or a retry", async (status) => {
  const device = phone();
  const worker = device.start();
  device.answer(refusal(status), refusal(status));
  worker.setAvailable(true);
  await worker.enqueue(null, [night("a")]);
  await jest.advanceTimersByTimeAsync(600_000);
  expect(device.sent).toHaveLength(1);
  expect(device.unauthorized).toHaveBeenCalledTimes(status === 401 ? 1 : 0);

  await worker.enqueue(null, [night("a"), night("b")]);
  await settle();
  expect(device.sent).toHaveLength(2);
  worker.retry();
  await settle();
  expect(device.sent.at(-1)?.nights).toEqual([night("a"), night("b")]);
  expect(device.statuses.at(-1)?.phase).toBe("idle");
});

test("going to the background calls a send off without counting a failure", async () => {
  const device = phone();
  const worker = device.start();
  device.answer(() => new Promise(() => undefined), refusal(500));
  worker.setAvailable(true);
  await worker.enqueue(RUDU, [night("a")]);
  await settle();
  worker.setAvailable(false);
  await jest.advanceTimersByTimeAsync(600_000);
  expect(device.sent).toHaveLength(1);
  expect(device.statuses.at(-1)).toEqual({ phase: "pending", pendingNights: 1 });
  expect(device.stored()).toEqual({ profile: RUDU, nights: [night("a")] });

  worker.setAvailable(true);
  await jest.advanceTimersByTimeAsync(1_999);
  expect(device.sent).toHaveLength(2);
  await jest.advanceTimersByTimeAsync(1);
  expect(device.sent).toHaveLength(3);
});

test("stored text that is no outbox is set aside, and a damaged one keeps its nights", async () => {
  const kept = JSON.stringify({ profile: [1], nights: [night("a"), { sessionId: 7 }, null] });
  expect(parseSyncQueue(kept)).toEqual({ profile: null, nights: [night("a")] });

  jest.setSystemTime(1_000);
  const texts = new Map([["outbox", "{broken"]]);
  const storage = {
    getItem: async (key: string) => texts.get(key) ?? null,
    setItem: async (key: string, value: string) => void texts.set(key, value),
    removeItem: async (key: string) => void texts.delete(key),
  };
  const onCorrupt = jest.fn();
  await expect(readOutbox(storage, "outbox", onCorrupt)).resolves.toBeNull();
  expect([...texts]).toEqual([["outbox.corrupt.1000", "{broken"]]);
  expect(onCorrupt).toHaveBeenCalledTimes(1);
});
