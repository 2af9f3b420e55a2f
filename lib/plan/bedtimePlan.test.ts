import type { HabitSignals } from "@/lib/habits/signals";
import { type Mix, DEFAULT_MIX } from "@/lib/sound/mix";

import {
  addItem,
  aiPlan,
  arrangePlan,
  type BedtimePlan,
  clampOffset,
  effectivePlan,
  insertStep,
  type PlanItem,
  PLAN_LIMIT,
  removeItem,
  removeStep,
  resizeStep,
  shiftItem,
  sortPlan,
} from "./bedtimePlan";

/** "dim -15, ready 0" as steps, and back. */
function steps(text: string): PlanItem[] {
  return text.split(", ").map((step) => {
    const [id, offset] = step.split(" ");
    return { id, offset: Number(offset) } as PlanItem;
  });
}
const written = (items: readonly PlanItem[] | null) => items?.map(({ id, offset }) => `${id} ${offset}`).join(", ");

const soundOf = (minutes: number): Mix => ({ ...DEFAULT_MIX, phases: [{ ...DEFAULT_MIX.phases[0]!, minutes }] });
const evening = steps("dim -15, breathe -10, ready 0");

test.each<[string, PlanItem[] | null, string | undefined]>([
  ["lays out two steps", arrangePlan(["breathe", "ready"]), "breathe -10, ready 0"],
  [
    "leaves five minutes between steps",
    arrangePlan(["ready", "dim", "phone", "breathe", "dim"]),
    "dim -30, phone -20, breathe -10, ready 0",
  ],
  ["ends the last step at bedtime", arrangePlan(["shower", "read"]), "shower -40, read -15"],
  ["ends a long sound at bedtime", arrangePlan(["sound"], { sound: 60 }), "sound -60"],
  [
    "puts the other steps before the sound",
    arrangePlan(["room", "dim", "breathe", "sound", "ready"], { sound: 30 }),
    "room -60, dim -50, breathe -40, sound -30, ready 0",
  ],
  [
    "never begins more than three hours before bedtime",
    arrangePlan(["shower", "journal", "read"], { read: 170 }),
    "shower -180, journal -180, read -170",
  ],

  ["makes room for a step in between", insertStep(steps("breathe -10, ready 0"), "dim"), written(evening)],
  ["puts a step in front", insertStep(evening, "shower"), "shower -35, dim -15, breathe -10, ready 0"],
  ["moves what lies before it", insertStep(evening, "teeth"), "dim -20, teeth -15, breathe -10, ready 0"],
  ["moves nothing for lights out", insertStep(steps("breathe -10"), "ready"), "breathe -10, ready 0"],
  ["shares a start when there is no room", insertStep(steps("shower -180"), "read", 15), "shower -180, read 0"],
  ["leaves out what is no step", insertStep(evening, "dance"), written(evening)],

  ["makes a step longer", resizeStep(evening, "dim", 5), "dim -20, breathe -10, ready 0"],
  ["makes a step shorter", resizeStep(evening, "breathe", -5), "dim -10, breathe -5, ready 0"],
  ["refuses a step without length", resizeStep(evening, "breathe", -10), undefined],
  ["refuses to pass the longest length", resizeStep(evening, "breathe", 5, 10), undefined],
  ["refuses to leave the window", resizeStep(steps("dim -180, ready 0"), "ready", 5), undefined],
  ["refuses no change", resizeStep(evening, "dim", 0), undefined],

  ["closes the gap of a removed step", removeStep(evening, "breathe"), "dim -5, ready 0"],
  ["removes the first step alone", removeStep(evening, "dim"), "breathe -10, ready 0"],
])("%s", (_, items, expected) => {
  expect(written(items)).toBe(expected);
});

test("steps that begin together follow the order of the evening", () => {
  expect(written(sortPlan(steps("breathe -15, ready 0, teeth -15, shower -15")))).toBe(
    "shower -15, teeth -15, breathe -15, ready 0",
  );
  expect([-200, -12.5, -1, 20].map(clampOffset)).toEqual([-180, -10, 0, 0]);
});

test("editing makes a plan the user's own", () => {
  const plan: BedtimePlan = { items: evening, source: "ai", autoSleep: false };
  const longer = addItem(plan, "read", PLAN_LIMIT);
  expect(longer).toEqual({ ...plan, source: "manual", items: steps("read -30, dim -15, breathe -10, ready 0") });
  expect(addItem(plan, "dim", PLAN_LIMIT)).toBe(plan);
  expect(addItem(plan, "read", 3)).toBe(plan);
  expect(removeItem(plan, "tea")).toEqual({ ...plan, source: "manual" });
  expect(written(shiftItem(plan, "breathe", -10).items)).toBe("breathe -20, dim -15, ready 0");
  expect(written(shiftItem({ ...plan, items: steps("dim -180") }, "dim", -5).items)).toBe("dim -180");
});

const signals = (value: boolean): HabitSignals => ({
  screen: value,
  caffeine: value,
  alcohol: value,
  tired: value,
  snore: value,
  irregular: value,
});

test("the signals make the plan, six steps at most", () => {
  expect(written(aiPlan(signals(false)).plan.items)).toBe("dim -30, phone -20, breathe -10, ready 0");
  const full = aiPlan(signals(true));
  expect(written(full.plan.items)).toBe("shower -65, room -40, dim -30, phone -20, breathe -10, ready 0");
  expect(full.reasons).toEqual({ phone: "screen", room: "snore", shower: "tired" });
  expect(aiPlan({ ...signals(false), alcohol: true }).reasons).toEqual({ tea: "alcohol" });
});

test("only the user's own plan outlives the day's signals", () => {
  const items = steps("read -90, sound -10");
  const saved: BedtimePlan = { items, source: "ai", sound: soundOf(45), autoSleep: false };
  const snoring = effectivePlan(saved, { ...signals(false), snore: true });
  expect(snoring.plan).toMatchObject({ source: "ai", sound: saved.sound, autoSleep: false });
  expect(written(snoring.plan.items)).toBe("room -75, dim -65, breathe -55, sound -45, ready 0");

  const own = effectivePlan({ ...saved, source: "manual", sound: soundOf(20) }, signals(true));
  expect(written(own.plan.items)).toBe("read -90, sound -20");
  expect(own.reasons).toEqual({});
});
