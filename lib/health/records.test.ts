import { at, CONNECTION, session, sourceNamed } from "@/testing/sleepRecords";

import { isHealthImport, isSleepRecord } from "./records";

const NOW = Date.parse(at("07:00"));
const light = (from: string, to: string) => ({ start: at(from), end: at(to), stage: "light" });
const source = (change: object) => ({ source: { ...sourceNamed("watch"), ...change } });

test.each<[string, object, boolean]>([
  ["ends five minutes from now", { end: at("07:05") }, true],
  ["ends later than that", { end: at("07:06") }, false],
  ["lasts over 48 hours", { start: "2024-03-08T06:59:59Z" }, false],
  ["names no zone", { start: "2024-03-09T23:00:00" }, false],
  ["is a session with a stage of its own", { stage: "asleep" }, false],
  ["lacks a member", { stage: undefined }, false],
  ["has a member too many", { note: "" }, false],
  [
    "has stages that touch or leave gaps",
    { stages: [light("23:00", "01:00"), light("01:00", "02:00"), light("03:00", "07:00")] },
    true,
  ],
  ["has stages that overlap", { stages: [light("23:00", "01:01"), light("01:00", "02:00")] }, false],
  ["has a stage beyond its end", { stages: [light("06:00", "07:01")] }, false],
  ["has an empty maker", source({ manufacturer: "" }), false],
  ["has a line feed in a name", source({ name: "a\nb" }), false],
])("a record that %s", (_, change, valid) => {
  expect(isSleepRecord({ ...session("a"), ...change }, NOW)).toBe(valid);
});

const ids = (count: number) => Array.from({ length: count }, (_, index) => `gone-${index}`);

test.each<[string, object, boolean]>([
  ["a hundred entries and a member of its own", { deletedIds: ids(99), note: "" }, true],
  ["one entry more", { deletedIds: ids(100) }, false],
  ["an id in both lists", { deletedIds: ["a"] }, false],
  ["sequence 0", { sequence: 0 }, false],
])("a batch with %s", (_, change, valid) => {
  const batch = { version: 1, connectionId: CONNECTION.id, generation: 1, sequence: 1, batchId: CONNECTION.id };
  expect(isHealthImport({ ...batch, records: [session("a")], deletedIds: [], ...change }, NOW)).toBe(valid);
});
