import { testNight } from "@/testing/testNight";
import type { SleepEvent, SleepEventKind } from "@/lib/night/types";
import { MINUTE } from "@/lib/time/durations";

import { analyzeNight, estimateStages, stageMinutes, watchStages } from "./stages";

const START = Date.UTC(2025, 2, 9, 23);

function at(minute: number): string {
  return new Date(START + minute * MINUTE).toISOString();
}

function heard(kind: SleepEventKind, ...minutes: number[]): SleepEvent[] {
  return minutes.map((minute) => ({ kind, startedAt: at(minute), durationMs: 1_000, confidence: 1 }));
}

function slept(minutes: number, events: SleepEvent[] = []) {
  return testNight(at(minutes), { startedAt: at(0), sleepMs: minutes * MINUTE, events });
}

/** "light 15" is light sleep up to the 15th minute. */
function layout(minutes: number, events: SleepEvent[] = []): string {
  const segments = estimateStages(slept(minutes, events));
  return segments.map(({ end, stage }) => `${stage} ${(end - START) / MINUTE}`).join(", ");
}

test.each<[name: string, minutes: number, events: SleepEvent[], stages: string]>([
  ["no stages in 29 minutes", 29, [], ""],
  ["two in 30", 30, [], "light 15, deep 30"],
  ["the last one ends with the sleep", 32, [], "light 15, deep 32"],
  ["a movement lightens deep sleep", 32, heard("movement", 16), "light 20, deep 32"],
  [
    "three disruptions wake, snores don't",
    32,
    [...heard("cough", 21, 22, 23), ...heard("snore", 26, 27, 28)],
    "light 15, deep 20, awake 25, deep 32",
  ],
  [
    "deep sleep shrinks and dreams grow",
    270,
    [],
    "light 15, deep 45, light 80, rem 90, light 105, deep 130, light 165, rem 180, light 195, deep 215, light 250, rem 270",
  ],
])("%s", (_name, minutes, events, stages) => {
  expect(layout(minutes, events)).toBe(stages);
});

test("from the sixth cycle on nobody sleeps deeply", () => {
  expect(layout(540).split(", ").slice(-2)).toEqual(["light 505", "rem 540"]);
});

test("a watch's timeline keeps what it knows", () => {
  const segments = watchStages([
    { start: at(0), end: at(2.4), stage: "asleep" },
    { start: at(3), end: at(5.4), stage: "light" },
    { start: at(6), end: at(9), stage: "unknown" },
    { start: at(9), end: at(9), stage: "deep" },
  ]);
  expect(segments.map(({ stage }) => stage)).toEqual(["light", "light"]);
  expect(stageMinutes(segments)).toEqual({ awake: 0, rem: 0, light: 5, deep: 0 });
});

test.each([
  ["snores of the second half", heard("snore", 100, 300, 310, 320), [{ kind: "snoreLate", share: 75 }]],
  ["snores of the first half", heard("snore", 10, 20, 30, 300), [{ kind: "snoreEarly", share: 75 }]],
  ["snores all over", heard("snore", 10, 20, 300, 310), []],
  [
    "one hour full of movements",
    heard("movement", 185, 220, 250, 260, 290),
    [{ kind: "restlessHour", hour: new Date(START + 240 * MINUTE).getHours(), count: 3 }],
  ],
  ["nothing", [], [{ kind: "quietNight" }]],
])("notes %s", (_name, events, notes) => {
  expect(analyzeNight(slept(480, events)).notes).toEqual(notes);
});
