import { emptyHabits, type HabitDay, type Habits } from "@/lib/habits/habits";
import type { CaffeineLog } from "@/lib/life/caffeineLog";
import type { LifePlan } from "@/lib/life/lifePlan";
import type { LifeMark } from "@/lib/life/lifeTracker";
import { testNight } from "@/testing/testNight";
import { EMPTY_EVENT_COUNTS, type SleepSummary } from "@/lib/night/types";
import { MINUTE } from "@/lib/time/durations";

import { daytimeFactors, type DayRecords } from "./dayFactors";
import { type NightSignal, nightSignals } from "./nightSignals";

/** The night from the 9th to the 10th of March, from 23:00 on the device's clocks. */
const BED = new Date(2025, 2, 9, 23);

function slept(change: Partial<SleepSummary> = {}, daysBefore = 0, minutesToSleep?: number): SleepSummary {
  const start = new Date(2025, 2, 9 - daysBefore, 23);
  const asleepAt = new Date(start.getTime() + (minutesToSleep ?? 0) * MINUTE).toISOString();
  const end = new Date(start.getTime() + 480 * MINUTE).toISOString();
  return testNight(end, { ...(minutesToSleep !== undefined && { asleepAt }), ...change });
}

function moved(movement: number): Partial<SleepSummary> {
  return { eventCounts: { ...EMPTY_EVENT_COUNTS, movement } };
}

test.each<[name: string, night: SleepSummary, earlier: SleepSummary[], signals: NightSignal[]]>([
  ["slower than usual", slept({}, 0, 25), [slept({}, 1, 13), slept({}, 2, 15)], ["slowOnset"]],
  ["not much slower", slept({}, 0, 25), [slept({}, 1, 15), slept({}, 2, 17)], []],
  ["one night is no usual", slept({}, 0, 25), [slept({}, 1, 5)], []],
  ["more movement than usual", slept(moved(7)), [slept(moved(4), 1), slept(moved(4), 2)], ["restless"]],
  ["little movement", slept(moved(5)), [slept(moved(2), 1), slept(moved(2), 2)], []],
  [
    "awake for long, and seven hours of sleep",
    slept({ sleepMs: 420 * MINUTE, durationMs: 570 * MINUTE }),
    [],
    ["restless", "shortSleep"],
  ],
  ["a minute more than seven hours", slept({ sleepMs: 421 * MINUTE }), [], []],
  ["a lower score", slept({ score: 75 }), [slept({ score: 80 }, 1), slept({ score: 80 }, 2)], ["lowScore"]],
  ["a test of a few minutes", slept({ sleepMs: MINUTE, snoreMs: 20 * MINUTE }), [], []],
])("signals: %s", (_name, night, earlier, signals) => {
  expect(nightSignals(night, earlier)).toEqual(signals);
});

function factorsOf(records: Partial<DayRecords>) {
  const night = slept();
  const none = { habits: null, caffeine: null, plans: [], tracker: null, bedtimePlan: null };
  return daytimeFactors({ night, nights: [], now: new Date(2025, 2, 10, 9), ...none, ...records });
}

function drinks(...given: [hoursBefore: number, mg: number, drink?: "tea"][]): CaffeineLog {
  return {
    entries: given.map(([hours, mg, drink]) => ({
      at: new Date(BED.getTime() - hours * 60 * MINUTE).toISOString(),
      id: "cup",
      size: "m",
      drink: drink ?? "coffee",
      mg,
    })),
  };
}

test.each<[name: string, caffeine: CaffeineLog, factors: object[]]>([
  [
    "an early coffee",
    drinks([9, 95]),
    [{ id: "caffeineClear", hours: 9, mg: 95, activeMg: 25, before: 540, time: "14:00" }],
  ],
  [
    "too much of it",
    drinks([12, 150], [10, 160], [9, 100, "tea"]),
    [{ id: "caffeineClear" }, { id: "caffeineHeavy", mg: 410 }],
  ],
  ["one at the bedside", drinks([-1 / 3, 80]), [{ id: "caffeineLate", hours: 0, before: -20 }]],
  ["yesterday's", drinks([19, 80]), []],
])("caffeine: %s", (_name, caffeine, factors) => {
  expect(factorsOf({ caffeine }).factors).toMatchObject(factors);
});

function habitsOf(days: Record<string, HabitDay>): Habits {
  return { ...emptyHabits(), days };
}

function dayOf(blocks: LifePlan["blocks"], marks: Record<string, LifeMark>): Partial<DayRecords> {
  const plan: LifePlan = { goal: "energy", blocks };
  return {
    plans: [plan],
    tracker: { reminders: false, plans: { energy: { days: { "2025-03-09": { marks, total: blocks.length } } } } },
  };
}

const done = (time: string): LifeMark => ({ status: "done", time });
const STRENGTH = [{ kind: "exercise", time: "18:00", item: "strength" }] as const;

test.each<[name: string, records: Partial<DayRecords>, factors: string[]]>([
  [
    "a late workout",
    dayOf([...STRENGTH], { "exercise.strength.0": done("21:30") }),
    ["planKept 1440 null", "lateWorkout 90 21:30"],
  ],
  [
    "an early one",
    dayOf([...STRENGTH], { "exercise.strength.0": done("19:00") }),
    ["planKept 1440 null", "exercised 240 19:00"],
  ],
  [
    "the plan knows better than the morning's answer",
    {
      ...dayOf([...STRENGTH, { kind: "winddown", time: "22:00" }], { "winddown.-.0": { status: "skipped" } }),
      habits: habitsOf({ "2025-03-10": { answers: { exercise: "yes", warmRoom: "yes" } } }),
    },
    ["noExercise 300 18:00", "winddownSkipped 60 22:00", "warmRoom -60 null"],
  ],
  [
    "half of the evening's steps",
    {
      habits: habitsOf({ "2025-03-09": { ticks: ["dim"] } }),
      bedtimePlan: {
        items: [
          { id: "dim", offset: -40 },
          { id: "ready", offset: 0 },
        ],
      },
    },
    ["winddownDone 60 null"],
  ],
  [
    "a coffee after the plan's last hour for it",
    {
      ...dayOf(
        [
          { kind: "caffeine_cutoff", time: "14:00" },
          { kind: "tea_cutoff", time: "16:00" },
        ],
        { x: { status: "skipped" } },
      ),
      caffeine: drinks([8.5, 80, "tea"], [8, 95]),
    },
    ["caffeineCutoff 540 14:00", "caffeineClear 480 15:00"],
  ],
])("the day before: %s", (_name, records, factors) => {
  expect(factorsOf(records).factors.map(({ id, before, time }) => `${id} ${before} ${time}`)).toEqual(factors);
});

test("a factor names what it may explain in this very night", () => {
  const night = slept({ ...moved(14), snoreMs: 12 * MINUTE });
  const habits = habitsOf({ "2025-03-10": { answers: { alcohol: "yes" } } });
  expect(factorsOf({ night, habits })).toMatchObject({
    factors: [{ id: "alcohol", signals: ["restless", "snore"] }],
    signals: ["restless", "snore"],
    hasRecords: true,
    hasPlan: false,
  });
  expect(factorsOf({ habits: habitsOf({ "2025-02-20": { answers: { alcohol: "yes" } } }) }).hasRecords).toBe(false);
});
