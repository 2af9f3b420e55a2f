import type { SleepRecord, SleepStage, StageEntry } from "./records";

/** Never empty. */
export type RecordGroup = [SleepRecord, ...SleepRecord[]];

export const toInstant = (ms: number) => new Date(ms).toISOString();

export function isSleepStage(stage: SleepStage | null): boolean {
  return stage === "asleep" || stage === "light" || stage === "deep" || stage === "rem";
}

export function stagePieces({ start, end, stage, stages }: SleepRecord): StageEntry[] {
  return stage === null ? stages : [{ start, end, stage }];
}

/** In the order of each source's first record. */
export function groupBySource(records: readonly SleepRecord[]): RecordGroup[] {
  const groups = new Map<string, RecordGroup>();
  for (const record of records) {
    const group = groups.get(record.source.id);
    if (group) group.push(record);
    else groups.set(record.source.id, [record]);
  }
  return [...groups.values()];
}

/** From the earliest start to the latest end, with the offset of the first record that ends there. */
export function extentOf(records: RecordGroup): { start: number; end: number; endOffsetMinutes: number } {
  const last = records.reduce((latest, record) => (Date.parse(record.end) > Date.parse(latest.end) ? record : latest));
  const start = Math.min(...records.map((record) => Date.parse(record.start)));
  return { start, end: Date.parse(last.end), endOffsetMinutes: last.endOffsetMinutes };
}
