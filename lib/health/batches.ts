import { HEALTH_BATCH_LIMIT, type HealthImport, type SleepRecord } from "./records";

/** Of the JSON text of a batch's entries, in UTF-16 units. */
const SIZE_LIMIT = 240_000;

type Entry = { record: SleepRecord | null; deleted: string | null };

type BatchContent = Pick<HealthImport, "records" | "deletedIds">;

/** Records first, then deletions; an entry too large for any batch gets one of its own. */
export function cutBatches(records: readonly SleepRecord[], deletedIds: readonly string[]): BatchContent[] {
  const entries: Entry[] = [
    ...records.map((record) => ({ record, deleted: null })),
    ...deletedIds.map((deleted) => ({ record: null, deleted })),
  ];
  const lists: Entry[][] = [];
  let size = 0;
  for (const entry of entries) {
    const list = lists.at(-1);
    const length = JSON.stringify(entry).length;
    if (list && list.length < HEALTH_BATCH_LIMIT && size + ",".length + length <= SIZE_LIMIT) {
      list.push(entry);
      size += ",".length + length;
    } else {
      lists.push([entry]);
      size = "[]".length + length;
    }
  }
  return lists.map((list) => ({
    records: list.flatMap(({ record }) => record ?? []),
    deletedIds: list.flatMap(({ deleted }) => deleted ?? []),
  }));
}
