import { freezeAccountData, resumeAccountData } from "@/lib/app/accountData";
import { secureStore } from "@/native/secureStore";
import { cipherDatabase, cipherFiles } from "@/testing/memoryCipher";
import { CONNECTION, readPage, session, sourceNamed } from "@/testing/sleepRecords";

import { cutBatches } from "./batches";
import { forgetEncryptionKey } from "./healthSecrets";
import { destroyHealthStore, type HealthStore, openHealthStore } from "./healthStore";
import { createHealthWorker } from "./healthWorker";
import type { HealthImport } from "./records";

jest.mock("expo-crypto", () => {
  const { randomBytes, randomUUID } = jest.requireActual("node:crypto");
  return { getRandomBytes: randomBytes, randomUUID };
});
jest.mock("@/native/secureStore", () => jest.requireActual("@/native/secureStore/inMemory"));
jest.mock("@/native/cipherDatabase", () => jest.requireActual("@/testing/memoryCipher"));
jest.mock("@/native/health", () => jest.requireActual("@/testing/memoryCipher"));

const KEY = "zevivu.health.key.v1.mina";

// SQLCipher logs every page that it fails to decrypt.
beforeAll(() => void jest.spyOn(console, "error").mockImplementation());
afterEach(() => destroyHealthStore("mina"));

async function configured(connection = CONNECTION) {
  const store = await openHealthStore("mina");
  await store.configure(connection);
  return store;
}

async function drain(store: HealthStore): Promise<HealthImport[]> {
  const batch = await store.next();
  if (!batch) return [];
  await store.acknowledge(batch);
  return [batch, ...(await drain(store))];
}

test("the file gives nothing away, and opens with no other key", async () => {
  const store = await configured();
  await store.stage(readPage({ records: [session("a-secret-night")] }));
  await store.close();
  const content = Buffer.concat([...cipherFiles.values()]).toString("latin1");
  expect(content.length).toBeGreaterThan(4096);
  expect(content).not.toMatch(/SQLite format 3|a-secret-night/);

  const stranger = await cipherDatabase.open("sleep-mina.db", "");
  await stranger.exec(`PRAGMA key = "x'${"0".repeat(64)}'"`);
  await expect(stranger.rows("SELECT * FROM outbox")).rejects.toThrow("file is not a database");
  await stranger.close();
});

test("a file that came from a backup without its key is replaced", async () => {
  await (await configured()).close();
  await secureStore.deleteItem(KEY);
  forgetEncryptionKey("mina");
  expect(await (await openHealthStore("mina")).state()).toBeNull();
});

test("a page becomes numbered batches that go on from the server's last one", async () => {
  const store = await configured();
  const records = Array.from({ length: 190 }, (_, index) => session(`r${index}`));
  await store.stage(readPage({ records, deletedIds: Array.from({ length: 30 }, (_, index) => `d${index % 20}`) }));
  const sizes = (await drain(store)).map((batch) => [batch.sequence, batch.records.length, batch.deletedIds.length]);
  expect(sizes).toEqual([
    [8, 100, 0],
    [9, 90, 10],
    [10, 0, 10],
  ]);
});

test("batches are cut exactly where their entries' text would pass 240,000 characters", () => {
  const named = (id: string, length: number) =>
    session(id, { source: { ...sourceNamed("w"), name: "眠".repeat(length) } });
  const pair = JSON.stringify(["a", "b"].map((id) => ({ record: named(id, 0), deleted: null })));
  const cuts = (extra: number) =>
    cutBatches([named("a", 0), named("b", 240_000 - pair.length + extra), named("c", 0)], []).map(
      ({ records }) => records.length,
    );
  expect([cuts(0), cuts(1), cuts(240_000)]).toEqual([
    [2, 1],
    [1, 1, 1],
    [1, 1, 1],
  ]);
});

test.each([
  ["health_connect", ["c"]],
  ["healthkit", []],
] as const)("a rescan of %s across a restart deletes %j", async (provider, deleted) => {
  const before = await configured({ ...CONNECTION, provider });
  await before.seedKnown(["a", "b", "c"]);
  await before.stage(readPage({ records: [session("a")], snapshotDone: false }));
  await before.close();

  const after = await configured({ ...CONNECTION, provider });
  await after.stage(readPage({ records: [session("b")] }));
  expect((await drain(after)).map(({ deletedIds }) => deletedIds)).toEqual([[], deleted]);
});

test("a cleared store takes nothing until there is consent again", async () => {
  const store = await configured();
  await store.stage(readPage({ records: [session("a")] }));
  await store.clear();
  await expect(store.stage(readPage())).rejects.toThrow("health_consent_required");
  expect(await store.next()).toBeNull();
});

test("the wipe closes an open store behind the shut gate, and leaves neither file nor key", async () => {
  const store = await configured();
  freezeAccountData();
  await expect(store.next()).rejects.toThrow("account_data_deleted");
  await destroyHealthStore("mina");
  resumeAccountData();
  expect([...cipherFiles.keys()]).toEqual([]);
  expect(await secureStore.getItem(KEY)).toBeNull();
});

test("once its connection is paused, the worker sends what is queued and reads nothing more", async () => {
  const store = await configured();
  await store.stage(readPage({ records: [session("a")] }));
  await store.configure({ ...CONNECTION, status: "paused" });
  const [read, onChange] = [jest.fn(async () => readPage()), jest.fn()];
  const send = jest.fn(async ({ batchId, sequence }: HealthImport) => ({ batchId, sequence, received: 1, deleted: 0 }));
  await createHealthWorker({ store, read, send, onChange }).sync();
  expect([send, read, onChange].map(({ mock }) => mock.calls.length)).toEqual([1, 0, 0]);
  expect(await store.next()).toBeNull();
});
