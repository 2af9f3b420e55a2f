/*
 * Builds made-up nights minute by minute and checks when `close`, and in places `simple`, finds
 * sleep and awakenings in them.
 */
import type { SleepEventKind } from "@/lib/night/types";
import { MINUTE } from "@/lib/time/durations";

import { SleepMinutes } from "./sleepTimes";

/** A night from the minutes in which something was heard, each for half a minute. */
function night(heard: [kind: SleepEventKind, from: number, to: number][]): SleepMinutes {
  const minutes = new SleepMinutes();
  for (const [kind, from, to] of heard) {
    for (let minute = from; minute < to; minute++) {
      // Half a minute halves the weights: talk adds 4, movement 2.5, snoring -1.5.
      minutes.add({ kind, startedMs: minute * MINUTE, durationMs: MINUTE / 2, confidence: 1 });
    }
  }
  return minutes;
}

test("finds the night between two restless ends, and the time awake within it", () => {
  const minutes = night([
    ["talk", 0, 20],
    ["snore", 60, 90],
    ["movement", 200, 210],
    ["talk", 440, 460],
  ]);
  const { asleepMs, awakeMs, sleepMs, awakenings, awakeningsMs } = minutes.close(460 * MINUTE);
  // Talk still weighs 0.4 on minute 21, so calm starts at 22, and five minutes of dozing make it
  // 27.
  expect(asleepMs! / MINUTE).toBeGreaterThan(20);
  expect(asleepMs! / MINUTE).toBeLessThan(32);
  expect(Math.abs(awakeMs! / MINUTE - 440)).toBeLessThan(4);
  expect(awakenings).toBe(1);
  // The neighbours' weights stretch the ten restless minutes to 13, from 199 to 211.
  expect(Math.abs(awakeningsMs / MINUTE - 10)).toBeLessThan(6);
  expect(sleepMs).toBe(awakeMs! - asleepMs! - awakeningsMs);
  expect(minutes.simple(460 * MINUTE)).toMatchObject({ asleepMs: 20 * MINUTE, awakeMs: 440 * MINUTE });
});

test("whoever snores sleeps", () => {
  // Calm starts at minute 7, but dozing stops at the first snore, in minute 10.
  expect(
    night([
      ["talk", 0, 5],
      ["snore", 10, 40],
    ]).close(60 * MINUTE).asleepMs,
  ).toBe(10 * MINUTE);
});

test("a turn in bed or a cough is no awakening", () => {
  const minutes = night([
    ["movement", 100, 101],
    ["cough", 150, 151],
  ]);
  // The minutes beside each get only 0.3, below 0.35, so one minute is awake, and an awakening
  // takes two.
  expect(minutes.close(300 * MINUTE)).toMatchObject({ awakenings: 0, awakeningsMs: 0 });
});

test("time in which nothing was heard is neither sleep nor an awakening", () => {
  const minutes = night([]);
  minutes.lose(100 * MINUTE, 160 * MINUTE);
  // 300 minutes less 5 of dozing and 60 lost.
  expect(minutes.close(300 * MINUTE)).toMatchObject({ sleepMs: 235 * MINUTE, awakenings: 0 });
  const away = night([]);
  away.lose(0, 300 * MINUTE);
  expect(away.close(300 * MINUTE)).toMatchObject({ asleepMs: null, sleepMs: 0 });
});

test.each([5, 400])("a restless time of %d minutes holds no sleep", (length) => {
  const minutes = night([["talk", 0, length]]);
  expect(minutes.close(length * MINUTE)).toMatchObject({ asleepMs: null, sleepMs: 0 });
  expect(minutes.simple(length * MINUTE)).toMatchObject({ asleepMs: null, sleepMs: 0 });
});
