import type { LifeBlock, LifePlan } from "@/lib/life/lifePlan";
import type { Recipe } from "@/lib/recipes/recipe";
import type { RecipeReport, ReportSummary } from "@/lib/recipes/reports";
import type { MixLayer } from "@/lib/sound/mix";
import { DAY } from "@/lib/time/durations";

import { DEMO_SLEEPERS, type DemoSleeper } from "./demoSleepers";
import { DEMO_ENABLED } from "./demoSwitch";

const daysAgo = (days: number) => new Date(Date.now() - days * DAY).toISOString();
type Step = Recipe["items"][number];

const step = (id: Step["id"], offset: number): Step => ({ id, offset });
const block = (kind: LifeBlock["kind"], time: string, item?: string): LifeBlock => ({ kind, time, item });
const phase = (minutes: number, ...layers: [MixLayer["id"], number][]) => ({
  minutes,
  layers: layers.map(([id, volume]) => ({ id, volume })),
});

const FOCUSED_DAY: LifePlan = {
  sleepGoal: "slow_onset",
  goal: "focus",
  blocks: [
    block("wake", "07:00"),
    block("sunlight", "07:10"),
    block("breakfast", "07:40", "greek_yogurt_berries"),
    block("coffee", "09:00", "coffee"),
    block("lunch", "12:30", "chicken_rice_veg"),
    block("exercise", "13:10", "brisk_walk"),
    block("caffeine_cutoff", "15:00"),
    block("tea_cutoff", "17:00"),
    block("dinner", "19:00", "light_fish_soup"),
    block("supplement", "19:40", "magnesium"),
    block("winddown", "22:15"),
  ],
};

const LEAN_DAY: LifePlan = {
  sleepGoal: "irregular",
  goal: "lose_fat",
  targetKg: 2,
  blocks: [
    block("wake", "08:00"),
    block("sunlight", "08:10"),
    block("exercise", "08:30", "zone2_cardio"),
    block("breakfast", "09:30", "eggs_oats"),
    block("coffee", "10:00", "coffee"),
    block("lunch", "13:00", "chicken_salad"),
    block("caffeine_cutoff", "16:00"),
    block("tea_cutoff", "18:00"),
    block("dinner", "20:00", "tofu_greens"),
    block("winddown", "23:00"),
  ],
};

const STRONG_DAY: LifePlan = {
  sleepGoal: "daytime_tired",
  goal: "gain_muscle",
  targetKg: 3,
  blocks: [
    block("wake", "07:30"),
    block("sunlight", "07:40"),
    block("breakfast", "08:10", "wholegrain_toast_egg"),
    block("supplement", "08:20", "creatine"),
    block("coffee", "09:30", "coffee"),
    block("lunch", "12:30", "lean_beef_noodles"),
    block("caffeine_cutoff", "15:30"),
    block("exercise", "17:30", "strength"),
    block("supplement", "18:45", "protein_shake"),
    block("dinner", "19:30", "salmon_potato"),
    block("winddown", "22:30"),
  ],
};

function published(name: string, { who: { id, displayName, buddyId } }: DemoSleeper, age: number) {
  return {
    id: `demo-recipe-${name}`,
    author: { id, displayName, buddyId },
    createdAt: daysAgo(age),
    title: "",
    note: "",
    status: "published",
    mine: false,
    adopted: false,
    generated: false,
    breathing: null,
    sound: null,
  } as const;
}

function buildRecipes(): (Recipe & { measured: number })[] {
  const [nora, xiaoyu, theo, ming, ida] = DEMO_SLEEPERS;
  const ready = step("ready", 0);
  const slowBreathing = { inhale: 4, hold: 7, exhale: 8, minutes: 4 };
  return [
    {
      ...published("rain", nora, 12),
      titleTpl: { id: "sound_breath" },
      noteTpl: ["phone_far", "faster_week"],
      items: [step("phone", -45), step("breathe", -35), step("sound", -30), ready],
      breathing: { inhale: 4, hold: 0, exhale: 6, minutes: 5 },
      sound: { phases: [phase(30, ["rain", 70])], fadeOut: true },
      tags: ["fall_asleep", "screen"],
      life: FOCUSED_DAY,
      adopters: 1284,
      reports: 86,
      measured: 312,
      avgDelta: 6,
    },
    {
      ...published("snore", xiaoyu, 20),
      titleTpl: { id: "sound_minutes" },
      noteTpl: ["sound_key"],
      items: [step("room", -60), step("sound", -60), ready],
      sound: { phases: [phase(60, ["brown", 60], ["fan", 35])], fadeOut: false },
      tags: ["light_sleeper"],
      adopters: 642,
      reports: 41,
      measured: 150,
      avgDelta: 4,
    },
    {
      ...published("owl", ida, 5),
      titleTpl: { id: "tag_for" },
      noteTpl: ["ai_signals", "dim_early"],
      items: [
        step("dim", -60),
        step("journal", -45),
        step("phone", -40),
        step("breathe", -35),
        step("sound", -30),
        ready,
      ],
      breathing: slowBreathing,
      sound: { phases: [phase(15, ["pink", 55]), phase(15, ["brown", 50], ["rain", 30])], fadeOut: true },
      tags: ["night_owl"],
      generated: true,
      life: LEAN_DAY,
      adopters: 418,
      reports: 23,
      measured: 96,
      avgDelta: 5,
    },
    {
      ...published("stress", theo, 30),
      titleTpl: { id: "breath_rhythm" },
      noteTpl: ["stress_days", "breath_key"],
      items: [step("journal", -30), step("breathe", -15), ready],
      breathing: slowBreathing,
      tags: ["stress"],
      adopters: 905,
      reports: 64,
      measured: 230,
      avgDelta: 3,
    },
    {
      ...published("ocean", ming, 2),
      titleTpl: { id: "step_start" },
      noteTpl: ["shower_sleepy", "weekends_too"],
      items: [step("shower", -60), step("stretch", -45), step("sound", -40), ready],
      sound: { phases: [phase(40, ["ocean", 55], ["brown", 25])], fadeOut: true },
      tags: ["weekend"],
      life: STRONG_DAY,
      adopters: 287,
      reports: 12,
      measured: 2,
      avgDelta: null,
    },
  ];
}

export const DEMO_RECIPES: readonly Recipe[] = DEMO_ENABLED ? buildRecipes() : [];

export function demoRecipe(id: string): Recipe | null {
  const recipe = DEMO_RECIPES.find((one) => one.id === id);
  return recipe ? { ...recipe, you: { nights: 4, delta: 6, tipped: null } } : null;
}

const REPORTS: Pick<RecipeReport, "phrases" | "delta" | "feeling" | "nights">[] = [
  { phrases: ["faster", "sound_nice"], delta: 6, feeling: "great", nights: 7 },
  { phrases: ["needs_days"], delta: 3, feeling: "better", nights: 7 },
  { phrases: [], delta: 1, feeling: "same", nights: 7 },
  { phrases: ["easy_follow"], delta: null, feeling: null, nights: 2 },
];

export function demoReports(recipeId: string): (Required<RecipeReport> & { createdAt: string })[] {
  if (!demoRecipe(recipeId)) return [];
  return REPORTS.map((report, place) => {
    const { who } = DEMO_SLEEPERS[(place * 3 + recipeId.length) % DEMO_SLEEPERS.length] ?? DEMO_SLEEPERS[0];
    return {
      ...report,
      id: `${recipeId}-report-${place}`,
      body: "",
      status: "published",
      mine: false,
      author: { displayName: who.displayName, buddyId: who.buddyId },
      createdAt: daysAgo(place + 1),
    };
  });
}

export function demoReportSummary(recipeId: string): ReportSummary {
  const total = demoRecipe(recipeId)?.reports ?? 0;
  const share = (part: number) => Math.round(total * part);
  return { total, feelings: { great: share(0.36), better: share(0.3), same: share(0.16), worse: share(0.06) } };
}
