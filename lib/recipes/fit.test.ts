import type { LifePlan } from "@/lib/life/lifePlan";
import { DAY, HOUR, MINUTE } from "@/lib/time/durations";
import { testNight } from "@/testing/testNight";

import { type FitProfile, recipeFit } from "./fit";
import { nightPattern } from "./nightPattern";
import { readRecipe, type Recipe } from "./recipe";
import { crowdReason, suggestRecipes } from "./suggestions";

const NOBODY: FitProfile = { tags: [], pattern: null };
const NOW = new Date(2026, 2, 10, 12).getTime();

const recipe = (change: Partial<Recipe> = {}): Recipe => ({
  ...readRecipe({
    id: "plain",
    items: [{ id: "read", offset: -30 }],
    tags: [],
    status: "published",
    author: { id: "ada", displayName: "Ada", tags: ["irregular", "focus", "parent"] },
    createdAt: new Date(NOW).toISOString(),
  }),
  ...change,
});

const life = (time: string, goal: LifePlan["goal"] = "skin") => ({ goal, blocks: [{ kind: "winddown", time }] });

function night(daysAgo: number, bedtime = 1_380, latencyMin = 10) {
  const start = new Date(2026, 2, 9, 0, bedtime).getTime() - daysAgo * DAY;
  const asleepAt = new Date(start + latencyMin * MINUTE).toISOString();
  return testNight(new Date(start + 8 * HOUR).toISOString(), { asleepAt });
}

test("bedtimes on both sides of midnight meet at midnight", () => {
  const nights = [1_380, 1_420, 1_460, 1_500].map((bedtime, daysAgo) => night(daysAgo, bedtime));
  expect(nightPattern(nights, NOW)).toEqual({ bedtime: 1_440, issue: null });
});

test("a pattern needs three whole recent nights", () => {
  const uncounted = [night(15), night(-1), { ...night(2), sleepMs: 3 * HOUR - MINUTE }];
  expect(nightPattern([night(0), night(1), ...uncounted], NOW)).toBeNull();
  const slow = [0, 1, 2].map((daysAgo) => night(daysAgo, 1_380, 21));
  expect(nightPattern(slow, NOW)?.issue).toBe("latency");
});

test.each<[Partial<FitProfile>, Partial<Recipe>, number, string]>([
  [{}, { avgDelta: 3 }, 55, "proven 3"],
  [{ tags: ["slow_onset", "irregular"] }, { tags: ["night_owl"] }, 70, "sleep_match irregular"],
  [{ tags: ["parent", "focus"] }, {}, 75, "shared_goal focus,same_identity parent"],
  [{ tags: ["beauty"] }, { life: life("22:00") }, 65, "life_goal beauty"],
  [{ tags: ["beauty"] }, { life: { goal: "skin", blocks: "broken" } }, 50, ""],
  [{ bedtime: 1_410 }, { life: life("23:40") }, 60, "bedtime_close 00:10"],
  [{ bedtime: 1_320 }, { life: life("23:00") }, 50, ""],
  [
    { tags: ["beauty", "shift_work"], pattern: { bedtime: 1_260, issue: "latency" } },
    { life: life("22:30", "focus"), items: [{ id: "read", offset: -75 }] },
    5,
    "bedtime_far 23:45,life_goal_other,misses_latency",
  ],
])("%j and %j fit with %i", (profile, change, score, reasons) => {
  const fit = recipeFit({ ...NOBODY, ...profile }, recipe(change));
  expect(fit.score).toBe(score);
  expect(fit.reasons.map(({ id, value = "" }) => `${id} ${value}`.trim()).join()).toBe(reasons);
});

test("suggestions leave out what is own, in use or in review, and prefer trust, then adopters", () => {
  const recipes = [
    recipe({ id: "own", mine: true, avgDelta: 9 }),
    recipe({ id: "used", avgDelta: 9 }),
    recipe({ id: "pending", status: "pending", avgDelta: 9 }),
    recipe({ id: "few", trust: "author" }),
    recipe({ id: "many", trust: "author", adopters: 9 }),
    recipe({ id: "verified", trust: "verified" }),
  ];
  expect(suggestRecipes(recipes, NOBODY, { usingRecipeId: "used" }).map(({ id }) => id)).toEqual(["verified", "many"]);
});

test.each([
  [-2.5, -4, "warmRoom"],
  [-6, -6, "screen"],
  [null, -2, undefined],
])("screens at %s and a warm room at %s give the reason %s", (screen, warmRoom, habit) => {
  const items: Recipe["items"] = [
    { id: "phone", offset: -30 },
    { id: "room", offset: -20 },
  ];
  const findings = Object.entries({ caffeine: -9, screen, warmRoom }).map(([id, delta]) => ({ id, delta }));
  expect(crowdReason({ items }, findings)?.habit).toBe(habit);
});
