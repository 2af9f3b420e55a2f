import type { LifePlan } from "@/lib/life/lifePlan";
import { testNight } from "@/testing/testNight";

import type { DaytimeFactor, FactorId } from "./dayFactors";
import { daySuggestions, resolveDay, withLifeBlock } from "./daySuggestions";
import type { SleepWindow } from "./rhythm";

const startedAt = new Date(2025, 2, 9, 22, 52).toISOString();
const night = testNight("2025-03-10T07:00:00.000Z", { startedAt });
const windows = [300, 330, 360].map((start) => ({ start }) as SleepWindow);
const planned: { bed: string; plan: LifePlan } = {
  bed: "22:15",
  plan: { goal: "energy", blocks: [{ kind: "wake", time: "06:32" }] },
};

test.each<[from: string, given: Partial<Parameters<typeof resolveDay>[0]>, bed: number, wake: number]>([
  ["target", { targetBed: 1_397, plans: [{ ...planned, plan: { goal: "energy", blocks: [] } }] }, 1_395, 425],
  ["plan", { plans: [planned], windows }, 1_335, 390],
  ["nights", { windows }, 1_410, 440],
  ["night", { windows: windows.slice(1) }, 1_370, 400],
])("plans the day around the bedtime of the %s", (from, given, bed, wake) => {
  expect(resolveDay({ targetBed: null, plans: [], windows: [], night, sleepMinutes: 470, ...given })).toEqual({
    bed,
    wake,
    from,
  });
});

test("suggestions follow the day, and last night decides what to work on", () => {
  const watch = (id: FactorId): DaytimeFactor => {
    return { id, tone: "watch", source: "checkin", before: 0, time: null, signals: [] };
  };
  const suggestions = daySuggestions({
    bed: 60,
    wake: 420,
    factors: [watch("alcohol"), watch("longNap")],
    signals: ["restless"],
    irregular: true,
  });
  expect(suggestions.map(({ id, at, focus }) => `${id} ${at}${focus ? " !" : ""}`)).toEqual([
    "wake 420 !",
    "light 435 !",
    "nap 900 !",
    "caffeine 1020",
    "exercise 1320",
    "dinner 1320",
    "alcohol 1320 !",
    "winddown 0",
    "room 30 !",
    "bed 60 !",
  ]);
});

test("a suggestion moves the plan's own block, or finds its place among the others", () => {
  const plan: LifePlan = {
    goal: "energy",
    blocks: [
      { kind: "wake", time: "07:00" },
      { kind: "lunch", time: "12:30" },
      { kind: "winddown", time: "00:15" },
    ],
  };
  const kinds = (changed: LifePlan | null) => changed?.blocks.map(({ kind, time }) => `${kind} ${time}`);
  expect(kinds(withLifeBlock(plan, "sunlight", 435))).toEqual([
    "wake 07:00",
    "sunlight 07:15",
    "lunch 12:30",
    "winddown 00:15",
  ]);
  expect(kinds(withLifeBlock(plan, "winddown", 1_380))).toEqual(["wake 07:00", "lunch 12:30", "winddown 23:00"]);
  expect(withLifeBlock(plan, "winddown", 15)).toBeNull();
  const full = { ...plan, blocks: Array.from({ length: 24 }, () => ({ kind: "water", time: "10:00" }) as const) };
  expect(withLifeBlock(full, "sunlight", 435)).toBeNull();
});
