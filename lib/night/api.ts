import { api } from "@/lib/http/api";

import { mergeNightHistory, withGivenScore } from "./nightRecord";
import { EMPTY_EVENT_COUNTS, type EventCounts, SLEEP_EVENT_KINDS, type SleepSummary } from "./types";

type Row = Partial<Record<string, unknown>>;

function amount(value: unknown, most = Infinity): number {
  if (typeof value === "number" && value >= 0 && value <= most && value !== Infinity) return value;
  throw new Error("Invalid cloud night");
}

function instant(value: unknown): string {
  if (typeof value === "string" && !Number.isNaN(Date.parse(value))) return value;
  throw new Error("Invalid cloud night");
}

function optionalNumber(value: unknown): number | undefined {
  return typeof value === "number" ? value : undefined;
}

function parseCounts(value: unknown): EventCounts {
  const given = Object(value) as Row;
  const counts = { ...EMPTY_EVENT_COUNTS };
  for (const kind of SLEEP_EVENT_KINDS) {
    const count = given[kind] === undefined ? 0 : given[kind];
    if (!Number.isInteger(count) || Number(count) < 0) throw new Error("Invalid cloud event count");
    counts[kind] = Number(count);
  }
  return counts;
}

function parseNight(value: unknown): SleepSummary {
  const row = Object(value) as Row;
  if (typeof row.sessionId !== "string") throw new Error("Invalid cloud night");
  const durationMs = amount(row.durationMs);
  const night = {
    sessionId: row.sessionId,
    startedAt: instant(row.startedAt),
    endedAt: instant(row.endedAt),
    durationMs,
    sleepMs: amount(row.sleepMs, durationMs),
    captureMode: "microphone" as const,
    summaryVersion: typeof row.summaryVersion === "string" ? row.summaryVersion : undefined,
    eventCounts: parseCounts(row.eventCounts),
    events: [],
    quietRatio: optionalNumber(row.quietRatio),
    snoreMs: optionalNumber(row.snoreMs),
    recovered: row.recovered === true,
  };
  return withGivenScore(night, { score: amount(row.score, 100), scoreVersion: row.scoreVersion });
}

/** Fails on the first row that isn't a night: half a history would look like a whole one. */
export function parseCloudNights(value: unknown): SleepSummary[] {
  if (!Array.isArray(value)) throw new Error("Invalid cloud history");
  return value.map(parseNight);
}

/** All nights that the server keeps for the account, page by page. */
export async function fetchCloudNights(token: string, signal: AbortSignal): Promise<SleepSummary[]> {
  const seen = new Set<string>();
  const nights: SleepSummary[] = [];
  let path = "/nights";
  while (!signal.aborted) {
    const page = await api<{ nights?: unknown; nextCursor?: unknown }>(path, { token, signal });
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
