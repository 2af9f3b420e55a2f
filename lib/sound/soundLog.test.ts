/*
 * Covers what the log keeps and what it tells: parsing drops bad entries and sorts the rest,
 * recording trims to the latest days per user, and `soundEffect` compares the nights after a mix
 * with the others.
 */
import { keyValueStore } from "@/native/keyValueStore";

import { loadSoundLog, parseSoundLog, recordSoundEvening, soundEffect } from "./soundLog";

const RAIN = "30:rain70";
/**
 * Counts from 1 January and runs over into later months: 130 is 10 May.
 */
const day = (index: number) => new Date(Date.UTC(2025, 0, index)).toISOString().slice(0, 10);

test("a stored log is read as far as it makes sense", () => {
  for (const text of [null, "", "{", "[]", "null", "3"]) expect(parseSoundLog(text)).toEqual({});
  expect(parseSoundLog(`{"2025-02-01":"b","2025-1-31":"x","2025-01-31":"a","2025-02-02":3}`)).toEqual({
    "2025-01-31": "a",
    "2025-02-01": "b",
  });
});

test("an evening is kept for its user, and only the latest 120 stay", async () => {
  const stored = Object.fromEntries(Array.from({ length: 120 }, (_, index) => [day(index + 2), RAIN]));
  await keyValueStore.setItem("zevivu.sound.log.v1:ann", JSON.stringify(stored));
  // Day 1 is the 121st and oldest entry, so trimming drops it at once; day 130 then pushes out day
  // 2.
  await recordSoundEvening("ann", day(1), "too old");
  await recordSoundEvening("ann", day(130), "first");
  await recordSoundEvening("ann", day(130), "second");

  const kept = JSON.parse((await keyValueStore.getItem("zevivu.sound.log.v1:ann")) ?? "") as object;
  expect(Object.keys(kept)).toHaveLength(120);
  expect(Object.entries(kept).at(0)).toEqual([day(3), RAIN]);
  expect(Object.entries(kept).at(-1)).toEqual([day(130), "second"]);
  expect(await loadSoundLog("guest")).toEqual({});
});

test("the effect of a sound shows after three nights with it and three without", () => {
  const log = { [day(1)]: RAIN, [day(3)]: RAIN, [day(5)]: RAIN, [day(7)]: "20:fan40" };
  const nextDay = (evening: string) => day(Number(evening.slice(-2)) + 1);
  const scores = [70, 80, 71, 81, 72, 82].map((score, index) => [day(index + 1), score] as const);
  // Evenings 1, 3 and 5 lead to nights 2, 4 and 6, whose 80, 81 and 82 average 81, against 71 for
  // the others.
  expect(soundEffect(log, RAIN, scores, nextDay)).toEqual({ nights: 3, delta: 10, average: 81 });
  // Without the first score just two other nights are left.
  expect(soundEffect(log, RAIN, scores.slice(1), nextDay)).toEqual({ nights: 3, delta: null, average: null });
});
