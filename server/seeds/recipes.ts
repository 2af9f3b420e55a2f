/*
 * Fills the recipe shelf and gives the recipes a history of use. Samples are turned into drafts
 * and shelved on past evenings; then each of the crowd may adopt some, test them for a while, and
 * look back on them later. Who adopts what leans on how the person's score really changed at that
 * date, so that good recipes gather good figures. One set of dice runs through it all, so an added
 * throw changes everything after it.
 */
import type { Dice } from "@/lib/demo/madeUpSleep";
import { EXPERIMENT_NIGHTS } from "@/lib/habits/experiments";
import { generateLifePlan, type LifeGenerateInput } from "@/lib/life/generateLifePlan";
import type { PlanItemId } from "@/lib/plan/bedtimePlan";
import { BREATH_STYLES } from "@/lib/recipes/breathing";
import { normaliseDraft, type RecipeDraft } from "@/lib/recipes/draft";
import type { ReportFeeling } from "@/lib/recipes/reports";
import { draftFromTemplate, type RecipeTemplateId } from "@/lib/recipes/templates";
import type { PhraseId } from "@/lib/recipes/vocabulary";
import { DEFAULT_MIX, editMix, type SoundId } from "@/lib/sound/mix";
import { addCalendarDays } from "@/lib/time/dayKeys";
import { DAY, HOUR } from "@/lib/time/durations";
import { eveningOf } from "@/testing/sampleNights";

import { nightsOf } from "../accountNights";
import { atTime } from "../clock";
import { reviewNames, shelve, type StoredRecipe } from "../recipes/shelf";
import { adopt, changeAt, dealingsOf, endTrial, experienceOf, rewardAuthor, startTrial } from "../recipes/uses";
import { type Account, accountNamed, type World } from "../world";
import { diceFor } from "./dice";
import type { People } from "./people";

/** Published before anybody's first adoption, which lies three weeks back. */
const ESTABLISHED_DAYS = 22;
/**
 * A throw of the dice may add a day, so adoptions fall 18 or 19 and 9 or 10 days back, after the
 * established recipes were published.
 */
const ADOPTED_DAYS_AGO = [18, 9];
/** Score points from which somebody notices that a recipe works. */
const CLEAR_GAIN = 2;

/**
 * Only phrases that suit the feeling are listed, so a verdict can't contradict itself.
 */
const SAYINGS: Record<ReportFeeling, readonly PhraseId[]> = {
  great: ["faster", "deeper", "fresh_morning", "fewer_wakeups"],
  better: ["calmer", "easy_follow", "faster", "needs_days"],
  same: ["needs_days", "easy_follow", "time_tight"],
  worse: ["not_for_me", "too_many_steps", "time_tight"],
};

type Sample = [author: string, daysAgo: number, from: RecipeTemplateId, change: Partial<RecipeDraft>];

/**
 * Adds the closing step at offset 0, so callers list only what comes before it.
 */
const steps = (...starts: [PlanItemId, number][]): RecipeDraft["items"] => [
  ...starts.map(([id, offset]) => ({ id, offset })),
  { id: "ready", offset: 0 },
];
const sound = (id: SoundId, minutes: number) => editMix(DEFAULT_MIX, { id, minutes, volume: 60 });

/** Those that work best come first. */
function samples(now: Date): Sample[] {
  // Wake and bed are minutes from midnight: 390 and 1,350 are 06:30 and 22:30, and a bed of 15 is
  // a quarter past midnight.
  const day = (aim: Pick<LifeGenerateInput, "goal" | "sleepGoal" | "targetKg">, wake: number, bed: number) =>
    generateLifePlan({ ...aim, wake, bed, nights: [], caffeineLog: [], now }).plan;
  const slowBreath = { ...BREATH_STYLES.relax478, minutes: 4 };
  // prettier-ignore
  return [
    ["Amara", 58, "quickSleep", { noteTpl: ["faster_week", "phone_far"], breathing: slowBreath }],
    ["Freya", 52, "deepUnwind", { name: "Quiet the inbox", noteTpl: ["stress_days"], tags: ["stress", "fall_asleep"] }],
    ["하늘", 31, "lightSleeper", { titleTpl: { id: "sound_minutes" }, noteTpl: ["sound_key"], sound: sound("brown", 45) }],
    ["Mateo", 29, "screenFree", { name: "Early coffee, early bed", noteTpl: ["own_schedule"], items: steps(["dim", -60], ["phone", -40], ["breathe", -10]), sound: sound("rain", 30), life: day({ sleepGoal: "slow_onset" }, 390, 1_350) }],
    ["Олена", 27, "screenFree", { noteTpl: ["few_steps", "beginners"], items: steps(["phone", -40], ["read", -30]) }],
    ["Kofi", 26, "nightOwl", { noteTpl: ["shower_sleepy", "one_week"], tags: ["night_owl", "weekend"] }],
    ["さくら", 25, "lightSleeper", { name: "朝までぐっすり", items: steps(["shower", -90], ["room", -40], ["stretch", -20]), life: day({ sleepGoal: "night_waking", goal: "skin" }, 420, 1_380) }],
    ["Luca", 24, "weekendReset", { generated: true, noteTpl: ["ai_signals"], titleTpl: { id: "breath_rhythm" } }],
    ["怡君", 23, "deepUnwind", { titleTpl: { id: "step_start" }, tags: [], items: steps(["stretch", -30], ["teeth", -15]), life: day({ sleepGoal: "daytime_tired", goal: "lose_fat", targetKg: 3 }, 375, 1_335) }],
    ["Amara", 22, "weekendReset", { noteTpl: ["weekends_too"], items: steps(["dim", -50], ["tea", -35], ["read", -20]), life: day({ sleepGoal: "irregular" }, 480, 15) }],
    ["Jonas", 3, "quickSleep", { name: "Rain on the roof", noteTpl: ["sound_key", "dim_early"], items: steps(["dim", -60], ["phone", -40], ["teeth", -25], ["breathe", -10]), sound: sound("rain", 45) }],
    ["Mina", 3, "screenFree", { name: "Tea and ten pages", noteTpl: ["few_steps"], items: steps(["tea", -45], ["phone", -30], ["read", -25]) }],
    ["Sven", 1, "deepUnwind", { titleTpl: { id: "minutes_steps" }, items: steps(["journal", -20], ["breathe", -10]) }],
  ];
}

function feelingAbout(delta: number | null, dice: Dice): ReportFeeling {
  // Without a measured change the feeling is left to chance, with "better" listed twice to come up
  // half the time.
  if (delta === null || delta === 0) return dice.pick(["great", "better", "better", "same"]);
  if (delta > 0) return delta >= 3 ? "great" : "better";
  // A small loss isn't noticed: minus 4 still counts as the same, minus 5 as worse.
  return delta > -5 ? "same" : "worse";
}

function testForAWeek(world: World, account: Account, recipe: StoredRecipe, at: number): void {
  atTime(world, at, () => startTrial(world, account, recipe));
  // The trial is read back after the start because it may not have begun; then there is nothing to
  // fill in.
  const trial = dealingsOf(account).running;
  if (!trial) return;
  // Counting starts at 1, so the first mark falls on the day after the trial's start.
  for (let night = 1; night <= EXPERIMENT_NIGHTS; night++) trial.adherence[addCalendarDays(trial.start, night)] = "yes";
  endTrial(world, account, trial, "finish");
}

function lookBack(world: World, account: Account, recipe: StoredRecipe, dice: Dice): void {
  const use = experienceOf(account, recipe);
  // The author's reward comes before the early return, so it doesn't depend on whether the user
  // gives a verdict.
  rewardAuthor(world, account, recipe, use);
  if (use.nights === 0 || account === recipe.author || !dice.chance(0.6)) return;
  const feeling = feelingAbout(use.delta, dice);
  // Two picks may be the same phrase, and the set then keeps one. The slice drops the first half
  // of the time, so a verdict carries two phrases, one or none.
  const phrases = [...new Set([dice.pick(SAYINGS[feeling]), dice.pick(SAYINGS[feeling])])].slice(dice.whole(0, 1));
  // Verdicts are kept by recipe, so a second look at the same one replaces the first. The time is
  // that of the surrounding atTime, not the present.
  dealingsOf(account).verdicts.set(recipe, { feeling, phrases, createdAt: world.now().getTime() });
}

export function seedRecipes(world: World, { mina, jonas, crowd }: People): void {
  const dice = diceFor("recipes");
  const now = world.now();
  const evening = (daysAgo: number) => eveningOf(now, daysAgo).getTime() + 20 * HOUR;
  const recipes = samples(now).map(([author, daysAgo, from, change]) => {
    // The life plan comes from the sample alone, and is null where the sample has none, whatever
    // the template or normalising gave.
    const draft = { ...normaliseDraft({ ...draftFromTemplate(from), ...change }), life: change.life ?? null };
    // The shelved recipes keep the order of the samples, which the choice by rank further down
    // relies on.
    return atTime(world, evening(daysAgo), () => shelve(world, accountNamed(world, author), draft));
  });
  reviewNames(world);
  // Ten of the samples are old enough, the one from exactly 22 days ago included.
  const established = recipes.filter(({ createdAt }) => createdAt <= evening(ESTABLISHED_DAYS));
  // Their users are a night short of earning these two anything.
  const fresh = recipes.filter(({ author }) => author === mina || author === jonas);

  for (const [place, account] of crowd.entries()) {
    // Authors stick to their own recipe; for somebody with two, the earlier in the list is found.
    const own = established.find(({ author }) => author === account);
    for (const at of ADOPTED_DAYS_AGO.map((days) => evening(days + dice.whole(0, 1)))) {
      // An unknown change counts as 0 and so as no gain.
      const gained = (changeAt(at, nightsOf(account)) ?? 0) >= CLEAR_GAIN;
      // What works gets about; of the rest most find no user.
      if (!own && !gained && dice.chance(0.65)) continue;
      // After a gain the choice is among the best three in two cases out of three, otherwise among
      // the best seven. Without one it starts at the fourth, which keeps weak results away from
      // the top three.
      const recipe = own ?? dice.pick(gained ? established.slice(0, dice.pick([3, 3, 7])) : established.slice(3));
      atTime(world, at, () => adopt(world, account, recipe));
      if (dice.chance(0.3)) testForAWeek(world, account, recipe, at);
    }
    // The last ten of the sixty try Mina's or Jonas's recipe, a day after those were published.
    if (place >= 50) atTime(world, now.getTime() - 2 * DAY, () => adopt(world, account, dice.pick(fresh)));
    for (const { recipe, at } of dealingsOf(account).adoptions) {
      // Eight days after adoption, or now if that is still ahead: an adoption of two days ago is
      // looked back on at once.
      atTime(world, Math.min(at + 8 * DAY, now.getTime()), () => lookBack(world, account, recipe, dice));
    }
  }
}
