import { accountDataOperation, type AssertLive } from "@/lib/app/accountData";
import * as json from "@/lib/json/readers";
import { queuedAccountOperation } from "@/lib/store/queuedAccountOperation";
import { createSerialQueue } from "@/lib/store/serialQueue";
import { cipherDatabase } from "@/native/cipherDatabase";
import type { CipherConnection } from "@/native/cipherDatabase/types";
import { healthData, healthIntegrationEnabled } from "@/native/health";
import { databaseName } from "@/native/health/storageFiles";

import { deleteHealthSecrets, encryptionKey, forgetEncryptionKey } from "./healthSecrets";
import * as tables from "./outboxTables";
import type { HealthConnection, HealthImport, HealthReadPage } from "./records";

export type HealthStore = ReturnType<typeof createStore>;

/** The `close` of every store that is open, and whose it is. */
const openStores = new Map<() => Promise<void>, string>();

function createStore(userId: string, database: CipherConnection) {
  const queue = createSerialQueue();
  const inTurn = <T>(work: () => Promise<T>) => queuedAccountOperation(queue, work);
  const atomically = (work: () => Promise<void>) => inTurn(() => database.transaction(work));

  // Outside the gate: the wipe closes stores while it is shut.
  const close = (): Promise<void> =>
    queue.run(async () => {
      if (!openStores.has(close)) return;
      await database.close();
      openStores.delete(close);
    });
  openStores.set(close, userId);

  return {
    state: () => inTurn(() => tables.readState(database)),
    seedKnown: (ids: readonly string[]) => atomically(() => tables.seedKnown(database, ids)),
    configure: (connection: HealthConnection) => atomically(() => tables.configure(database, connection)),
    next: () => inTurn(() => tables.nextBatch(database)),
    stage: (page: HealthReadPage) => atomically(() => tables.stagePage(database, page)),
    acknowledge: (batch: HealthImport) => inTurn(() => tables.removeBatch(database, batch)),
    resetCursor: () => inTurn(() => tables.resetCursor(database)),
    async clear(): Promise<void> {
      await atomically(() => tables.emptyTables(database));
      await inTurn(() => database.exec("VACUUM; PRAGMA wal_checkpoint(TRUNCATE);"));
      forgetEncryptionKey(userId);
    },
    close,
  };
}

async function openEncrypted(name: string, directory: string, key: string, assertLive: AssertLive) {
  const database = await cipherDatabase.open(name, directory);
  try {
    assertLive();
    await database.exec(`PRAGMA key = "x'${key}'"; PRAGMA journal_mode = WAL; PRAGMA secure_delete = ON;`);
    // Plain SQLite takes a key without complaint, and writes in the clear.
    const [cipher] = await database.rows("PRAGMA cipher_version");
    if (!json.isObject(cipher) || !cipher.cipher_version) throw new Error("health_store_unavailable");
    await database.exec(tables.CREATE_TABLES);
    return database;
  } catch (failure) {
    await database.close();
    throw failure;
  }
}

function isWrongKey(failure: unknown): boolean {
  return failure instanceof Error && /file is not a database/i.test(failure.message);
}

/** One user's queue of health records that the server hasn't confirmed yet, encrypted on this device. */
export function openHealthStore(userId: string): Promise<HealthStore> {
  return accountDataOperation(async (assertLive) => {
    const directory = await healthData.storageDirectory();
    assertLive();
    const key = await encryptionKey(userId);
    assertLive();
    const open = () => openEncrypted(databaseName(userId), directory, key, assertLive);
    const database = await open().catch(async (failure: unknown) => {
      if (!isWrongKey(failure)) throw failure;
      // An iOS backup brings the file to a new phone, but never its key. The platform still has every record.
      await healthData.deleteStorageFiles?.(userId);
      return open();
    });
    return createStore(userId, database);
  });
}

async function deleteDatabase(userId: string): Promise<void> {
  const directory = await healthData.storageDirectory();
  // The driver refuses to delete a database that was never made.
  await (await cipherDatabase.open(databaseName(userId), directory)).close();
  await cipherDatabase.remove(databaseName(userId), directory);
}

/** Removes everything that one person's health import keeps on this device. */
export async function destroyHealthStore(userId: string): Promise<void> {
  await Promise.all([...openStores].filter(([, owner]) => owner === userId).map(([close]) => close()));
  if (healthIntegrationEnabled) await deleteDatabase(userId);
  if (!healthData.deleteStorageFiles) throw new Error("ACCOUNT_DELETE_NEEDS_UPDATE");
  await healthData.deleteStorageFiles(userId);
  await deleteHealthSecrets(userId);
}
