import * as json from "@/lib/json/readers";

import { allDistinct, closed, ID_LIMIT, isPastSpan, NAME_LIMIT, type Span, text, zonedInstant } from "./valueRules";

export const HEALTH_PROTOCOL_VERSION = 1;
export const HEALTH_CONSENT_VERSION = "sleep-sync-v1";
export const HEALTH_BATCH_LIMIT = 100;
export const HEALTH_STAGE_LIMIT = 4096;
export const HEALTH_PROVIDERS = ["healthkit", "health_connect"] as const;
export const CONNECTION_STATUSES = ["active", "paused", "disconnected"] as const;
export const SLEEP_STAGES = ["in_bed", "awake", "asleep", "light", "deep", "rem", "unknown"] as const;

const EARLIEST_START = Date.parse("2000-01-01T00:00:00Z");
const MAX_OFFSET_MINUTES = 840;

export type HealthProvider = (typeof HEALTH_PROVIDERS)[number];
export type SleepStage = (typeof SLEEP_STAGES)[number];
export type StageEntry = Span & { stage: SleepStage };

export type HealthSource = {
  id: string;
  name: string;
  manufacturer: string | null;
  model: string | null;
  deviceType: string | null;
};

/** A sample is one timed stage; a session is a whole sleep with stages of its own. */
export type SleepRecord = Span & {
  id: string;
  kind: "sample" | "session";
  /** The source's distance from UTC at `end`. */
  endOffsetMinutes: number;
  stage: SleepStage | null;
  stages: StageEntry[];
  source: HealthSource;
  recordingMethod: "automatic" | "manual" | "unknown";
};

export type HealthImport = {
  version: typeof HEALTH_PROTOCOL_VERSION;
  connectionId: string;
  generation: number;
  sequence: number;
  batchId: string;
  records: SleepRecord[];
  deletedIds: string[];
};

export type HealthImportReceipt = { batchId: string; sequence: number; received: number; deleted: number };

export type HealthReadPage = {
  records: SleepRecord[];
  deletedIds: string[];
  /** Means something to the reader that made it, and to nobody else. */
  cursor: string;
  /** Since it started without a cursor, the reader has delivered all that the platform holds in the window. */
  snapshotDone: boolean;
  hasMore: boolean;
};

export type HealthConnection = {
  id: string;
  provider: HealthProvider;
  libraryId: string;
  status: (typeof CONNECTION_STATUSES)[number];
  /** Set by the server; batches of an older generation are refused. */
  generation: number;
  lastSequence: number;
  lastSyncedAt: string | null;
  publicParticipation: boolean;
  showDeviceBadge?: boolean;
};

export function isUuid(value: unknown): value is string {
  return typeof value === "string" && /^[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}$/i.test(value);
}

export function isHealthProvider(value: unknown): value is HealthProvider {
  return HEALTH_PROVIDERS.some((provider) => provider === value);
}

/** The server knows a source by its connection, too: two phones may both report the same app. */
export function isSourceOf(connection: Pick<HealthConnection, "id">, sourceId: string): boolean {
  return sourceId.startsWith(`${connection.id}:`);
}

const readKnownFields = json.object<HealthConnection>({
  id: json.nonEmptyString,
  provider: json.guarded(isHealthProvider),
  libraryId: json.string,
  status: json.oneOf(CONNECTION_STATUSES),
  generation: json.count,
  lastSequence: json.optional(json.count, 0),
  lastSyncedAt: json.nullable(json.instant),
  publicParticipation: json.flag,
  showDeviceBadge: json.flag,
});

export const readConnection: json.Reader<HealthConnection> = (value) => ({
  ...json.fields(value),
  ...readKnownFields(value),
});

const optionalName = json.nullable(text(NAME_LIMIT));

export const readValidSource = closed<HealthSource>({
  id: text(ID_LIMIT),
  name: text(NAME_LIMIT),
  manufacturer: optionalName,
  model: optionalName,
  deviceType: optionalName,
});

/** Minutes from UTC; no place on earth is further away. */
export const readOffset = json.between(-MAX_OFFSET_MINUTES, MAX_OFFSET_MINUTES, json.integer);

const readRecord = closed<SleepRecord>({
  id: text(ID_LIMIT),
  kind: json.oneOf(["sample", "session"]),
  start: zonedInstant,
  end: zonedInstant,
  endOffsetMinutes: readOffset,
  stage: json.nullable(json.oneOf(SLEEP_STAGES)),
  stages: json.list(closed<StageEntry>({ start: zonedInstant, end: zonedInstant, stage: json.oneOf(SLEEP_STAGES) })),
  source: readValidSource,
  recordingMethod: json.oneOf(["automatic", "manual", "unknown"]),
});

function stagesFollowInOrder({ start, end, stages }: SleepRecord): boolean {
  return stages.every((entry, index) => {
    const bound = Date.parse(stages[index - 1]?.end ?? start);
    const [from, to] = [Date.parse(entry.start), Date.parse(entry.end)];
    return from >= bound && to > from && to <= Date.parse(end);
  });
}

export function isSleepRecord(value: unknown, now = Date.now()): value is SleepRecord {
  const record = json.or(readRecord, null)(value);
  if (!record || Date.parse(record.start) < EARLIEST_START || !isPastSpan(record, now)) return false;
  if (record.kind === "sample") return record.stage !== null && record.stages.length === 0;
  return record.stage === null && record.stages.length <= HEALTH_STAGE_LIMIT && stagesFollowInOrder(record);
}

const ordinal = json.between(1, Number.MAX_SAFE_INTEGER, json.integer);

export function isHealthImport(value: unknown, now = Date.now()): value is HealthImport {
  const read = json.object<HealthImport>({
    version: json.oneOf([HEALTH_PROTOCOL_VERSION]),
    connectionId: json.guarded(isUuid),
    generation: ordinal,
    sequence: ordinal,
    batchId: json.guarded(isUuid),
    records: json.list(json.guarded((record) => isSleepRecord(record, now))),
    deletedIds: json.list(text(ID_LIMIT)),
  });
  const batch = json.or(read, null)(value);
  if (!batch) return false;
  const ids = [...batch.records.map(({ id }) => id), ...batch.deletedIds];
  return ids.length <= HEALTH_BATCH_LIMIT && allDistinct(ids);
}
