import { aiPlan, arrangePlan, type BedtimePlan } from "@/lib/plan/bedtimePlan";

import { experimentTaskState, withExperimentTask } from "./experimentTask";
import { emptyHabits } from "./habits";
import { habitSignals } from "./signals";

const { plan: suggested } = aiPlan(habitSignals(emptyHabits(), [], "2026-03-04"));
const planOf = (items: BedtimePlan["items"]) => ({ ...suggested, items });

test("a step that stands too late is moved to its lead", () => {
  const moved = withExperimentTask(planOf([{ id: "phone", offset: -15 }]), "phoneAway", 6);
  expect(moved).toMatchObject({ source: "manual", items: [{ id: "phone", offset: -30 }] });
});

test("nothing is added to a full plan, or twice", () => {
  const plan = planOf(arrangePlan(["tea", "ready"]));
  expect([experimentTaskState(plan, "coolRoom", 2), experimentTaskState(plan, "noAlcohol", 2)]).toEqual([
    "full",
    "added",
  ]);
  expect([withExperimentTask(plan, "coolRoom", 2), withExperimentTask(plan, "noAlcohol", 2)]).toEqual([null, null]);
});
