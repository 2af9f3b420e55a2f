import { generateLifePlan } from "@/lib/life/generateLifePlan";

import { soonestKeyPoint } from "./soonestKeyPoint";

const day = { nights: [], caffeineLog: [], now: new Date(2025, 1, 5, 12) };
const { plan: early } = generateLifePlan({ ...day, sleepGoal: "slow_onset", wake: 420, bed: 1_380 });
const { plan: late } = generateLifePlan({ ...day, sleepGoal: "slow_onset", wake: 540, bed: 60 });

test.each([
  ["the nearer point wins, whatever the order", 6 * 60 + 30, early],
  ["a plan whose points have passed drops out", 23 * 60, late],
])("%s", (_, minute, plan) => {
  expect(plan.blocks).toContain(soonestKeyPoint([late, early], minute)?.block);
  expect(plan.blocks).toContain(soonestKeyPoint([early, late], minute)?.block);
});

test("after the last point of every plan there is none, not tomorrow's", () => {
  expect(soonestKeyPoint([early, late], 2 * 60)).toBeUndefined();
});
