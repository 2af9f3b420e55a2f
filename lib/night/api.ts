import { api } from "@/lib/http/api";
import * as json from "@/lib/json/readers";

import { mergeNightHistory, withGivenScore } from "./nightRecord";
import { EMPTY_EVENT_COUNTS, type EventCounts, SLEEP_EVENT_KINDS, type SleepSummary } from "./types";

function readCounts(value: unknown): EventCounts {
  const given = json.fieldsOf(value);
  const counts = { ...EMPTY_EVENT_COUNTS };
  for (const kind of SLEEP_EVENT_KINDS) {
    const count = given[kind] === undefined ? 0 : json.or(json.count, null)(given[kind]);
    if (count === null) throw new Error("Invalid cloud event count");
    counts[kind] = count;
  }
  return counts;
}

const readRow = json.object({
  sessionId: json.string,
  startedAt: json.instant,
  endedAt: json.instant,
  durationMs: json.between(0, Infinity),
  sleepMs: json.between(0, Infinity),
  summaryVersion: json.or(json.string, undefined),
  eventCounts: readCounts,
  quietRatio: json.or(json.number, undefined),
  snoreMs: json.or(json.number, undefined),
  recovered: json.flag,
  score: json.between(0, 100),
  scoreVersion: json.unknown,
});

function readNight(value: unknown): SleepSummary {
  const row = json.or(readRow, null)(value);
  if (!row || row.sleepMs > row.durationMs) throw new Error("Invalid cloud night");
  const { score, scoreVersion, ...night } = row;
  return withGivenScore({ ...night, captureMode: "microphone", events: [] }, { score, scoreVersion });
}

/** Fails on the first row that isn't a night: half a history would look like a whole one. */
export function parseCloudNights(value: unknown): SleepSummary[] {
  if (!Array.isArray(value)) throw new Error("Invalid cloud history");
  return value.map(readNight);
}

/** All nights that the server keeps for the account, page by page. */
export async function fetchCloudNights(token: string, signal: AbortSignal): Promise<SleepSummary[]> {
  const seen = new Set<string>();
  const nights: SleepSummary[] = [];
  let path = "/nights";
  while (!signal.aborted) {
    const page = await api(path, { token, signal }).then(json.fields);
    nights.push(...parseCloudNights(page.nights));
    const cursor = page.nextCursor;
    if (cursor === null || cursor === "") return mergeNightHistory([], nights);
    if (typeof cursor !== "string") throw new Error("Invalid history cursor");
    if (seen.has(cursor)) throw new Error("Repeated history cursor");
    seen.add(cursor);
    path = `/nights?after=${encodeURIComponent(cursor)}`;
  }
  throw new Error("History request cancelled");
}
