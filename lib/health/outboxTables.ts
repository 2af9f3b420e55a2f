import { randomUUID } from "expo-crypto";

import * as json from "@/lib/json/readers";
import { deviceTimeZone } from "@/lib/time/dayKeys";
import { DAY } from "@/lib/time/durations";
import type { CipherConnection } from "@/native/cipherDatabase/types";

import { cutBatches } from "./batches";
import {
  HEALTH_PROTOCOL_VERSION,
  type HealthConnection,
  type HealthImport,
  type HealthReadPage,
  readConnection,
} from "./records";

const READ_WINDOW_MS = 30 * DAY;

export const CREATE_TABLES = `
  CREATE TABLE IF NOT EXISTS known (id TEXT PRIMARY KEY, seen INTEGER NOT NULL);
  CREATE TABLE IF NOT EXISTS state (id INTEGER PRIMARY KEY CHECK(id=1), json TEXT NOT NULL);
  CREATE TABLE IF NOT EXISTS outbox (sequence INTEGER PRIMARY KEY, json TEXT NOT NULL);`;

export type HealthStoreState = {
  connection: HealthConnection;
  /** Where the read window starts. */
  from: string;
  timeZone: string;
  cursor: string | null;
  /** Of the last batch that was made. */
  sequence: number;
  /** Health Connect is being read anew; known records that it no longer holds count as deleted. */
  reconstructing?: boolean;
};

const readStoreState = json.object<HealthStoreState>({
  connection: readConnection,
  from: json.instant,
  timeZone: json.string,
  cursor: json.nullable(json.string),
  sequence: json.count,
  reconstructing: json.optional(json.boolean),
});

/** Only this file writes the queue, and a batch has to come back exactly as it was written. */
function isQueuedBatch(value: unknown): value is HealthImport {
  return json.isObject(value) && Array.isArray(value.records) && Array.isArray(value.deletedIds);
}

export function isSameImport(a: HealthConnection, b: HealthConnection): boolean {
  return a.id === b.id && a.generation === b.generation;
}

/** False also for a phone restored from its backup: the server has taken later batches, and refuses their numbers. */
export function goesOn({ connection, sequence }: HealthStoreState, onServer: HealthConnection): boolean {
  return isSameImport(connection, onServer) && sequence >= onServer.lastSequence;
}

async function firstJson<T>(database: CipherConnection, query: string, read: json.Reader<T>): Promise<T | null> {
  const [row] = await database.rows(query);
  return row ? json.parse(json.field("json", json.string)(row), read) : null;
}

export function readState(database: CipherConnection): Promise<HealthStoreState | null> {
  return firstJson(database, "SELECT json FROM state WHERE id=1", readStoreState);
}

function writeState(database: CipherConnection, state: HealthStoreState): Promise<void> {
  return database.run("INSERT OR REPLACE INTO state (id,json) VALUES (1,?)", [JSON.stringify(state)]);
}

export function nextBatch(database: CipherConnection): Promise<HealthImport | null> {
  return firstJson(database, "SELECT json FROM outbox ORDER BY sequence LIMIT 1", json.guarded(isQueuedBatch));
}

export function removeBatch(database: CipherConnection, batch: HealthImport): Promise<void> {
  return database.run("DELETE FROM outbox WHERE sequence=? AND json=?", [batch.sequence, JSON.stringify(batch)]);
}

export async function seedKnown(database: CipherConnection, ids: readonly string[]): Promise<void> {
  for (const id of ids) await database.run("INSERT OR IGNORE INTO known(id,seen) VALUES (?,0)", [id]);
}

export async function configure(database: CipherConnection, connection: HealthConnection): Promise<void> {
  const state = await readState(database);
  if (state && isSameImport(state.connection, connection)) return writeState(database, { ...state, connection });
  await database.run("DELETE FROM outbox");
  const from = new Date(Date.now() - READ_WINDOW_MS).toISOString();
  const sequence = connection.lastSequence;
  await writeState(database, { connection, from, timeZone: deviceTimeZone(), cursor: null, sequence });
}

export async function resetCursor(database: CipherConnection): Promise<void> {
  const state = await readState(database);
  if (state) await writeState(database, { ...state, cursor: null });
}

export async function emptyTables(database: CipherConnection): Promise<void> {
  for (const table of ["outbox", "state", "known"]) await database.run(`DELETE FROM ${table}`);
}

async function takeUnseenIds(database: CipherConnection): Promise<string[]> {
  const rows = await database.rows("SELECT id FROM known WHERE seen=0");
  await database.run("DELETE FROM known WHERE seen=0");
  return rows.map(json.field("id", json.string));
}

/** Queues a page as batches and moves the cursor behind it. */
export async function stagePage(database: CipherConnection, page: HealthReadPage): Promise<void> {
  const state = await readState(database);
  if (!state) throw new Error("health_consent_required");
  const { connection, cursor } = state;
  const rescanning = cursor === null ? connection.provider === "health_connect" : state.reconstructing === true;

  if (cursor === null) await database.run("UPDATE known SET seen=0");
  for (const { id } of page.records) await database.run("INSERT OR REPLACE INTO known(id,seen) VALUES (?,1)", [id]);
  for (const id of page.deletedIds) await database.run("DELETE FROM known WHERE id=?", [id]);
  const missingIds = rescanning && page.snapshotDone ? await takeUnseenIds(database) : [];

  let { sequence } = state;
  for (const content of cutBatches(page.records, [...new Set([...page.deletedIds, ...missingIds])])) {
    sequence += 1;
    const batch: HealthImport = {
      version: HEALTH_PROTOCOL_VERSION,
      connectionId: connection.id,
      generation: connection.generation,
      sequence,
      batchId: randomUUID(),
      ...content,
    };
    await database.run("INSERT INTO outbox(sequence,json) VALUES (?,?)", [sequence, JSON.stringify(batch)]);
  }
  const reconstructing = rescanning && !page.snapshotDone;
  await writeState(database, { ...state, cursor: page.cursor, sequence, reconstructing });
}
