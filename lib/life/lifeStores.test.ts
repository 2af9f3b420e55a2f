import { keyValueStore } from "@/native/keyValueStore";

import { completeBlock, undoBlock } from "./blockMarks";
import type { LifePlan } from "./lifePlan";
import { caffeineStore, lifePlansStore, trackerStore } from "./lifeStores";
import { markOf } from "./lifeTracker";
import { emptyLifePlans, followBedtime, type SavedLifePlan, takeOverLifePlan, upsertLifePlan } from "./savedLifePlans";

const plan: LifePlan = {
  goal: "focus",
  blocks: [
    { kind: "coffee", time: "08:00" },
    { kind: "coffee", time: "23:50", item: "matcha" },
  ],
};
const saved = (change: Partial<LifePlan> = {}, bed: string | null = "23:00"): SavedLifePlan => ({
  plan: { ...plan, ...change },
  insights: [],
  bed,
  savedAt: "2025-02-05T10:00:00.000Z",
});

test("a tick logs its cups once, and undoing it takes back only those", async () => {
  const now = new Date();
  const [coffee, matcha] = [
    { identity: "ada", plan, index: 0 },
    { identity: "ada", plan, index: 1 },
  ];
  const drinks = () => caffeineStore.snapshot("ada").value.entries.map(({ drink }) => drink);
  await completeBlock(coffee, now, { amount: 2 });
  await completeBlock(matcha, now);
  await undoBlock(matcha, now);
  expect(drinks()).toEqual(["coffee", "coffee"]);
  await undoBlock(coffee, now);
  expect(drinks()).toEqual([]);
  expect(markOf(await trackerStore.load("ada"), plan, 0, now)).toBeNull();
});

test("the single plan of an earlier version moves over, with its days", async () => {
  const days = { "2025-02-05": { marks: { "coffee.-.0": { status: "done" } }, total: 2 } };
  await keyValueStore.setItem("zevivu.life.plan.v1:ben", JSON.stringify(saved()));
  await keyValueStore.setItem("zevivu.life.tracker.v1:ben", JSON.stringify({ days, reminders: true }));
  expect(await lifePlansStore.load("ben")).toEqual({ order: ["focus"], byGoal: { focus: saved() } });
  expect(await trackerStore.load("ben")).toEqual({ plans: { focus: { days } }, reminders: true });
  expect(await keyValueStore.getItem("zevivu.life.plan.v1:ben")).toBeNull();
  expect(await keyValueStore.getItem("zevivu.life.plans.v2:ben")).toContain("matcha");
});

describe("saved plans", () => {
  const plans = [saved({ goal: "energy" }, null), saved(), saved({ goal: "skin" })].reduce(
    (all, entry) => upsertLifePlan(all, entry),
    emptyLifePlans,
  );

  test("give a successor the place of the plan it replaces", () => {
    expect(upsertLifePlan(plans, saved({ sleepGoal: "slow_onset" }), "focus").order).toEqual([
      "energy",
      "slow_onset",
      "skin",
    ]);
  });

  test("stay as they are when they come back with a recipe, and give way to one that was changed", () => {
    const own = plans.byGoal.focus!.plan;
    expect(takeOverLifePlan(plans, { ...own }, "")).toBe(plans);
    const changed = { ...own, blocks: own.blocks.slice(1) };
    expect(takeOverLifePlan(plans, changed, "").byGoal.focus).toMatchObject({ plan: changed, bed: null });
  });

  test("follow a new bedtime once, unless they were made for none", () => {
    const moved = followBedtime(plans, 1_410);
    expect(moved.byGoal.focus?.plan.blocks.map(({ time }) => time)).toEqual(["08:30", "00:20"]);
    expect(moved.byGoal.energy).toBe(plans.byGoal.energy);
    expect(followBedtime(moved, 1_410)).toBe(moved);
  });
});
