import { l2ConfirmedSnoreMs, type ScoreExtras, scoreExtras, scoreNight } from "./nightScore";
import { EMPTY_EVENT_COUNTS, type ShadowDiff } from "./types";
import { HOUR, MINUTE } from "@/lib/time/durations";

const V2: ScoreExtras = { version: 2, durationMs: 8 * HOUR, quietRatio: 0.995, awakenings: 2, awakeningsMs: 0 };

test.each<[name: string, hours: number, extras: ScoreExtras, score: number]>([
  ["a full quiet night", 8, { durationMs: 8 * HOUR, quietRatio: 1 }, 86],
  ["just under the healthy range", 6.99, { quietRatio: 1 }, 82],
  ["a little over it, rounded up", 9.5, { quietRatio: 1 }, 84],
  ["nothing asleep", 0, { durationMs: 8 * HOUR, quietRatio: 1 }, 31],
  ["the second analysis's full score", 8, V2, 100],
  ["its third awakening", 8, { ...V2, awakenings: 3 }, 97],
  ["an empty record of it", 0, { version: 2 }, 4],
])("%s", (_name, hours, extras, score) => {
  expect(scoreNight(hours * HOUR, EMPTY_EVENT_COUNTS, extras).score).toBe(score);
});

test("explains a night in whole sentences", () => {
  expect(scoreNight(8 * HOUR, EMPTY_EVENT_COUNTS, { durationMs: 8 * HOUR, quietRatio: 1 }).explanation).toBe(
    "You were asleep about 8h 00m. Time asleep was in a healthy range. " +
      "About 100% of the night stayed quiet. No snoring was marked.",
  );
  expect(scoreNight(8 * HOUR, { ...EMPTY_EVENT_COUNTS, snore: 23 }).explanation).toContain("Snoring about 3m pulled");
  expect(scoreNight(0).explanation).toBe(
    "You were asleep about 0m. Short sessions are treated as tests, not a full night.",
  );
});

test("mentions awakenings before the snoring, and not in a test of a few minutes", () => {
  const kinds = (minutes: number) =>
    scoreNight(minutes * MINUTE, EMPTY_EVENT_COUNTS, { ...V2, awakenings: 3 }).explanationParts.map(({ kind }) => kind);
  expect(kinds(20)).toEqual(["slept", "belowRange", "quiet", "interrupted", "noSnoring"]);
  expect(kinds(19)).toEqual(["shortSession"]);
});

test("counts only the snoring that the sound model confirmed, where it listened", () => {
  const l2 = (snoring: number, covered: number, status: "complete" | "failed" = "complete") => ({
    status,
    snoringMs: 0,
    breathingMs: 0,
    v2Snore: { snoringMs: snoring * MINUTE, breathingMs: 0, coveredMs: covered * MINUTE },
    costRatio: 0.1,
    model: "m",
  });
  expect(l2ConfirmedSnoreMs(20 * MINUTE, l2(5, 15))).toBe(10 * MINUTE);
  expect(l2ConfirmedSnoreMs(20 * MINUTE, l2(5, 0))).toBe(20 * MINUTE);
  expect(l2ConfirmedSnoreMs(20 * MINUTE, l2(5, 15, "failed"))).toBeUndefined();

  const shadowDiff: ShadowDiff = {
    status: "complete",
    v1: { sleepMs: 0, snoreMs: 0 },
    v2: { sleepMs: 0, snoreMs: 0, awakenings: 4, awakeningsMs: MINUTE },
    analyzer: "a",
    costRatio: 0.1,
    l2: l2(5, 15),
  };
  expect(scoreExtras({ snoreMs: 20 * MINUTE, scoreVersion: 2, shadowDiff })).toMatchObject({
    awakenings: 4,
    scoredSnoreMs: 10 * MINUTE,
  });
  expect(scoreExtras({ snoreMs: 20 * MINUTE, shadowDiff })).not.toHaveProperty("awakenings");
});
