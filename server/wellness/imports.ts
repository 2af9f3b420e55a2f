/*
 * Takes sleep records and vitals from phones into the libraries an account holds. A phone first
 * opens or revives a connection, then sends numbered batches under the generation it was given,
 * and can afterwards attach vitals to a night that its records already form. The handlers change
 * the Library objects that librariesOf hands out in place, so there is no separate saving step and
 * the reading views see each change at once.
 */
import { randomUUID } from "node:crypto";

import { deriveSleepReport } from "@/lib/health/episodes";
import {
  HEALTH_CONSENT_VERSION,
  HEALTH_PROVIDERS,
  type HealthImport,
  isHealthImport,
  isSourceOf,
} from "@/lib/health/records";
import { HEALTH_VITALS_CONSENT_VERSION, isHealthVitals } from "@/lib/health/vitals";
import * as json from "@/lib/json/readers";

import { checked, found } from "../body";
import { Refusal, type Route } from "../http";
import type { Account } from "../world";
import { addLibrary, librariesOf, type Library, qualifiedRecords } from "./libraries";

const INVALID = "health_invalid_request";

const readNewConnection = json.object({
  provider: json.oneOf(HEALTH_PROVIDERS),
  libraryId: json.nonEmptyString,
  publicParticipation: json.boolean,
});

/**
 * Exactly one field may change per call: an empty body, or status together with showDeviceBadge,
 * is refused. "active" is not on offer, because resuming must go through the POST route, where
 * reconnect starts a new generation.
 */
const readChange = json.where(
  json.object({
    status: json.optional(json.oneOf(["paused", "disconnected"])),
    publicParticipation: json.optional(json.boolean),
    showDeviceBadge: json.optional(json.boolean),
  }),
  (change) => Object.keys(change).length === 1,
);

const consentRequired = () => new Refusal(403, "health_consent_required");

/**
 * The body is still unchecked here, so both fields are compared strictly: a missing field or the
 * string "true" is refused too.
 */
function requireConsent(body: Record<string, unknown>, version: string): void {
  if (body.consentVersion !== version || body.cloudSync !== true) throw consentRequired();
}

/**
 * Searches the caller's own libraries, so another account's connection id gives undefined just as
 * an unknown one does.
 */
const libraryOf = (account: Account, id: unknown) =>
  librariesOf(account).find(({ connection }) => connection.id === id);

/** Data is taken only through a connection that is running, in its present generation. */
function openLibrary(account: Account, { connectionId, generation }: Record<string, unknown>): Library {
  const library = libraryOf(account, connectionId);
  // An unknown connection gives an undefined status and throws at the first test, which is why the
  // second can read library directly. After a reconnect from generation 1 to 2, a batch still
  // marked 1 is refused.
  if (library?.connection.status !== "active" || library.connection.generation !== generation) throw consentRequired();
  return library;
}

function reconnect({ connection, receipts }: Library): void {
  // Connecting again while active must not reset the count, or the phone's next batch would be out
  // of sequence.
  if (connection.status === "active") return;
  // The new generation counts its batches from 1 again, while the records already held stay.
  Object.assign(connection, { status: "active", generation: connection.generation + 1, lastSequence: 0 });
  // An old receipt with the same batch id and sequence would otherwise answer for a new batch, and
  // its records would not be stored.
  receipts.clear();
}

/** Measurements go with the last record of their night. */
function dropOrphanedVitals(library: Library): void {
  const records = qualifiedRecords(library);
  // Both sides use source ids with the connection prefix. Touching is not overlapping: vitals for
  // 23:00 to 07:00 are kept by a record from 06:00 to 08:00, but not by one that starts at 07:00.
  library.vitals = library.vitals.filter(({ sourceId, data }) =>
    records.some(
      ({ source, start, end }) =>
        source.id === sourceId && Date.parse(start) < Date.parse(data.end) && Date.parse(end) > Date.parse(data.start),
    ),
  );
}

/**
 * Applies each batch once and in order. With lastSequence 4, batch 5 is stored; the same batch id
 * with 5 again gets its first receipt back; 7, or a known id under another number, gives 409 and
 * changes nothing.
 */
function acceptBatch(library: Library, batch: HealthImport, now: Date) {
  const { connection, records, receipts } = library;
  const { batchId, sequence } = batch;
  const earlier = receipts.get(batchId);
  // Must precede the order check, since a batch that is sent again no longer equals lastSequence +
  // 1.
  if (earlier?.sequence === sequence) return earlier;
  if (earlier || sequence !== connection.lastSequence + 1) throw new Refusal(409, "health_sequence_conflict");
  for (const record of batch.records) records.set(record.id, record);
  // Deletions come second, so an id in both lists ends up deleted.
  for (const id of batch.deletedIds) records.delete(id);
  // Needs the final set of records, so it runs after both loops.
  dropOrphanedVitals(library);
  connection.lastSequence = sequence;
  connection.lastSyncedAt = now.toISOString();
  // The counts are what the batch listed, not what changed: deleting an unknown id is counted as
  // well.
  const receipt = { batchId, sequence, received: batch.records.length, deleted: batch.deletedIds.length };
  receipts.set(batchId, receipt);
  return receipt;
}

export const wellnessImportRoutes: Route[] = [
  {
    method: "GET",
    path: "/wellness/connections",
    answer: (_call, _world, account) => ({ connections: librariesOf(account).map(({ connection }) => connection) }),
  },
  {
    method: "POST",
    path: "/wellness/connections",
    answer({ body }, _world, account) {
      requireConsent(body, HEALTH_CONSENT_VERSION);
      const { provider, libraryId, publicParticipation } = checked(body, readNewConnection, INVALID);
      // The same provider and libraryId find the same library, so connecting twice makes no second
      // one.
      const library =
        librariesOf(account).find(({ connection: one }) => one.provider === provider && one.libraryId === libraryId) ??
        // An id that came again after a restart would have the phone take its nights for uploaded.
        addLibrary(account, randomUUID(), provider, libraryId);
      reconnect(library);
      library.connection.publicParticipation = publicParticipation;
      return { connection: library.connection };
    },
  },
  {
    method: "PATCH",
    path: "/wellness/connections/:id",
    answer({ params, body }, _world, account) {
      const { connection } = found(libraryOf(account, params.id), "health_connection_not_found");
      const change = checked(body, readChange, INVALID);
      // Leave can be withdrawn at any status; only switching something on needs a running
      // connection.
      const joins = change.publicParticipation || change.showDeviceBadge;
      if (joins && connection.status !== "active") throw consentRequired();
      Object.assign(connection, change);
      // Pausing keeps both flags, but disconnecting clears them, which takes the library's records
      // off the leaderboard. The records themselves stay until they are deleted.
      if (change.status === "disconnected") {
        Object.assign(connection, { publicParticipation: false, showDeviceBadge: false });
      }
      return { connection };
    },
  },
  {
    method: "GET",
    path: "/wellness/connections/:id/record-ids",
    answer({ params, query }, _world, account) {
      const { records } = found(libraryOf(account, params.id), "health_connection_not_found");
      const from = Date.parse(checked(query.get("from"), json.instant, INVALID));
      // These are the ids as the phone sent them, without the connection prefix, so they fit a
      // later batch's deletedIds. A record that starts exactly at from is included.
      return { ids: [...records.values()].filter(({ start }) => Date.parse(start) >= from).map(({ id }) => id) };
    },
  },
  {
    method: "POST",
    path: "/wellness/imports",
    answer({ body }, world, account) {
      if (!isHealthImport(body, world.now().getTime())) throw new Refusal(400, "health_invalid_batch");
      return acceptBatch(openLibrary(account, body), body, world.now());
    },
  },
  {
    method: "POST",
    path: "/wellness/sleep/vitals",
    answer({ body }, world, account) {
      requireConsent(body, HEALTH_VITALS_CONSENT_VERSION);
      const library = openLibrary(account, body);
      const { data, episodeId, sourceId } = body;
      // The report is derived from all of the account's libraries, since the episode id is looked
      // up among their combined records. The check of isSourceOf below then ties the chosen source
      // to this connection.
      const report = deriveSleepReport(librariesOf(account).flatMap(qualifiedRecords), String(episodeId));
      const own = report?.sources.find(({ source }) => source.id === sourceId);
      const { source, start, end } = found(own, "health_report_not_found");
      if (!isSourceOf(library.connection, source.id)) throw consentRequired();
      // The times must equal the source's stretch in the report as strings; the report view
      // matches vitals in the same way.
      if (!isHealthVitals(data, world.now().getTime()) || data.start !== start || data.end !== end) {
        throw new Refusal(400, "health_invalid_vitals");
      }
      // Vitals for the same source and start are replaced, so sending them again leaves one entry.
      const others = library.vitals.filter((held) => held.sourceId !== source.id || held.data.start !== start);
      library.vitals = [...others, { sourceId: source.id, syncedAt: world.now().toISOString(), data }];
      return {};
    },
  },
  {
    method: "DELETE",
    path: "/wellness/data",
    answer(_call, _world, account) {
      // Empties the shared array itself, connections included, so imports are refused until the
      // phone connects anew.
      librariesOf(account).length = 0;
      return {};
    },
  },
];
