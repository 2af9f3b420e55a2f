import { clamp } from "@/lib/numbers/clamp";
import { hhmm, wrapMinutes } from "@/lib/time/clockTime";

import { WATER_ML } from "./lifeAmounts";
import { type LifeInsight, lifeInsights, type Sex } from "./lifeInsights";
import {
  isCaffeinated,
  isHardWorkout,
  type LifeDrink,
  type LifeMeal,
  type LifeSupplement,
  type LifeWorkout,
  SWEATY_WORKOUTS,
  WORKOUT_MINUTES,
} from "./lifeItems";
import {
  LIFE_NO_ADDON,
  type LifeBlock,
  type LifeBlockKind,
  type LifeGoal,
  type LifePlan,
  type LifeSleepGoal,
  readTargetKg,
  takesTarget,
  WINDDOWN_MIN,
} from "./lifePlan";
import { type LifeRules, lifeSleepRules } from "./lifeRules";
import { type LifeStats, lifeStats, type StatsDrink, type StatsNight } from "./lifeStats";

/** A shorter day comes from odd data, and is planned as a usual one. */
const SHORTEST_DAY_MIN = 720;
const USUAL_DAY_MIN = 960;
/** 12:30, as long as that is four to six hours after waking. */
const LUNCH = { clock: 750, earliest: 240, latest: 360 } as const;
const MORNING_WORKOUT_AT = 30;
const AFTERNOON_WALK_MIN = 15;
/** Whoever has this many drinks a day gets a second one planned. */
const SECOND_DRINK_RATE = 1.5;

const LIFE_MENUS: Record<LifeGoal, Record<"breakfast" | "lunch" | "dinner", LifeMeal>> = {
  lose_fat: { breakfast: "eggs_oats", lunch: "chicken_rice_veg", dinner: "light_fish_soup" },
  gain_muscle: { breakfast: "wholegrain_toast_egg", lunch: "lean_beef_noodles", dinner: "salmon_potato" },
  focus: { breakfast: "greek_yogurt_berries", lunch: "chicken_salad", dinner: "tofu_greens" },
  skin: { breakfast: "greek_yogurt_berries", lunch: "salmon_potato", dinner: "tofu_greens" },
  energy: { breakfast: "eggs_oats", lunch: "chicken_rice_veg", dinner: "tofu_congee" },
};

const LIFE_SUPPLEMENT_PLAN: Record<LifeGoal, readonly LifeSupplement[]> = {
  lose_fat: ["protein_shake", "vitamin_d"],
  gain_muscle: ["creatine", "protein_shake"],
  focus: ["omega3", "vitamin_d"],
  skin: ["omega3", "vitamin_d"],
  energy: ["vitamin_d", "magnesium"],
};

export type LifeGenerateInput = {
  goal?: LifeGoal;
  sleepGoal?: LifeSleepGoal;
  sex?: Sex | null;
  targetKg?: number | null;
  /** Both are minutes of the day. */
  wake: number;
  bed: number;
  nights: readonly StatsNight[];
  caffeineLog: readonly StatsDrink[];
  now: Date;
};

type WorkoutPick = { item: LifeWorkout; slot: "morning" | "afterLunch" | "afternoon" | "evening" };

/** The fixed points of a day, in minutes after waking. */
type Day = {
  goal: LifeGoal;
  rules: LifeRules;
  workout: WorkoutPick;
  bed: number;
  breakfast: number;
  lunch: number;
  dinner: number;
  caffeineEnd: number;
  teaEnd: number;
  waterEnd: number;
};

/** A block at so many minutes after waking. */
type Step = Omit<LifeBlock, "time"> & { at: number };

function step(kind: LifeBlockKind, at: number, details?: Omit<Step, "kind" | "at">): Step {
  return { kind, at: Math.round(at / 5) * 5, ...details };
}

const water = (at: number, amount: number) => step("water", at, { amount, unit: "ml" });
const cup = (at: number, item: LifeDrink) => step("coffee", at, { item, amount: 1, unit: "cup" });
const exercise = (at: number, item: LifeWorkout, amount = WORKOUT_MINUTES[item]) =>
  step("exercise", at, { item, amount, unit: "min" });
const meal = (kind: "breakfast" | "lunch" | "dinner", day: Day) =>
  step(kind, day[kind], { item: LIFE_MENUS[day.goal][kind] });

function exercisePlan(goal: LifeGoal, sex: Sex | null | undefined, rules: LifeRules): WorkoutPick {
  const female = sex === "female";
  switch (goal) {
    case "lose_fat":
      return female ? { item: "zone2_cardio", slot: "morning" } : { item: "hiit", slot: "afternoon" };
    case "gain_muscle":
      return { item: "strength", slot: female && !rules.noEveningExercise ? "evening" : "afternoon" };
    case "focus":
      return { item: "brisk_walk", slot: "afterLunch" };
    case "skin":
      return { item: "yoga_stretch", slot: "afternoon" };
    case "energy":
      return { item: "zone2_cardio", slot: "afternoon" };
  }
}

function frameDay({ goal = LIFE_NO_ADDON, sleepGoal, sex, wake, bed: bedtime }: LifeGenerateInput): Day {
  const rules = lifeSleepRules(sleepGoal);
  const workout = exercisePlan(goal, sex, rules);
  const awake = wrapMinutes(bedtime - wake);
  const bed = awake < SHORTEST_DAY_MIN ? USUAL_DAY_MIN : awake;
  const lunch = clamp(wrapMinutes(LUNCH.clock - wake), LUNCH.earliest, LUNCH.latest);
  const quartersBeforeBed = (gap: number) => Math.floor((bed - gap) / 15) * 15;
  return {
    goal,
    rules,
    workout,
    bed,
    breakfast: workout.slot === "morning" ? 90 : 40,
    lunch,
    dinner: Math.max(bed - rules.dinnerGap - 30, lunch + 240),
    caffeineEnd: quartersBeforeBed(rules.caffeineCutoff),
    teaEnd: quartersBeforeBed(rules.teaCutoff),
    waterEnd: bed - rules.waterTaper,
  };
}

function workoutSpan({ workout: { item, slot }, lunch, dinner, bed, rules }: Day) {
  const wished = {
    morning: MORNING_WORKOUT_AT,
    afterLunch: lunch + 45,
    afternoon: Math.min(lunch + 270, dinner - 90),
    evening: dinner - 75,
  }[slot];
  const session = exercise(isHardWorkout(item) ? Math.min(wished, bed - rules.hardGap) : wished, item);
  return { session, end: session.at + WORKOUT_MINUTES[item] };
}

function workoutSteps(day: Day): Step[] {
  const { session, end } = workoutSpan(day);
  const sweaty = SWEATY_WORKOUTS.includes(day.workout.item);
  return sweaty ? [session, water(Math.min(end, day.waterEnd), WATER_ML.workout)] : [session];
}

function plannedDrink({ usualDrink }: LifeStats): LifeDrink {
  if (usualDrink === "tea") return "green_tea";
  return usualDrink === "matcha" ? "matcha" : "coffee";
}

function secondDrink({ goal, rules, lunch, caffeineEnd, teaEnd }: Day, stats: LifeStats): Step[] {
  const inTime = (drink: LifeDrink, at: number) => at < (isCaffeinated(drink) ? caffeineEnd : teaEnd) - 15;
  if (stats.caffeineDays > 0 && stats.caffeineEntries / stats.caffeineDays >= SECOND_DRINK_RATE) {
    const drink = ([plannedDrink(stats), "green_tea"] as const).find((choice) => inTime(choice, lunch + 30));
    return drink ? [cup(lunch + 30, drink)] : [];
  }
  const wanted = (goal === "focus" || goal === "energy") && !rules.noAfternoonTea;
  return wanted && inTime("green_tea", lunch + 90) ? [cup(lunch + 90, "green_tea")] : [];
}

function untilLunch(day: Day, stats: LifeStats): Step[] {
  const firstDrink = Math.min(day.breakfast + 20, day.caffeineEnd - 30);
  return [
    step("wake", 0),
    water(5, WATER_ML.wake),
    step("sunlight", day.rules.sunlight),
    ...(day.workout.slot === "morning" ? workoutSteps(day) : []),
    meal("breakfast", day),
    ...(firstDrink > 0 ? [cup(firstDrink, plannedDrink(stats))] : []),
    step("caffeine_cutoff", day.caffeineEnd),
    water(Math.min(180, day.lunch - 45), WATER_ML.morning),
    meal("lunch", day),
  ];
}

function afternoon(day: Day, stats: LifeStats): Step[] {
  const { lunch, workout, rules } = day;
  const walks = rules.afternoonWalk && workout.slot !== "afterLunch";
  const steps = [
    step("tea_cutoff", Math.max(day.teaEnd, lunch + 30), { item: "green_tea" }),
    ...secondDrink(day, stats),
    ...(walks ? [exercise(lunch + 30, "brisk_walk", AFTERNOON_WALK_MIN)] : []),
    ...(workout.slot === "morning" ? [] : workoutSteps(day)),
  ];
  const glassAt = Math.min(lunch + 150, day.waterEnd);
  const workoutGlass = steps.find(({ kind, at }) => kind === "water" && at > lunch);
  const covered = workoutGlass && Math.abs(workoutGlass.at - glassAt) < 90;
  return covered ? steps : [...steps, water(glassAt, WATER_ML.afternoon)];
}

function supplements(day: Day): Step[] {
  const times: Record<LifeSupplement, number> = {
    protein_shake: Math.min(workoutSpan(day).end + 10, day.dinner - 30),
    magnesium: day.dinner + 20,
    omega3: day.lunch + 10,
    creatine: day.breakfast + 10,
    vitamin_d: day.breakfast + 10,
  };
  // Breakfast follows a morning workout, and does the shake's job.
  return LIFE_SUPPLEMENT_PLAN[day.goal]
    .filter((item) => item !== "protein_shake" || day.workout.slot !== "morning")
    .map((item) => step("supplement", times[item], { item }));
}

/** One day, laid between waking and bed. The same input gives the same plan. */
export function generateLifePlan(input: LifeGenerateInput): {
  plan: LifePlan;
  insights: LifeInsight[];
  stats: LifeStats;
} {
  const { sleepGoal, wake } = input;
  const stats = lifeStats(input.nights, input.caffeineLog, input.now);
  const day = frameDay(input);
  // Steps of the same minute stay in this order.
  const steps = [
    ...untilLunch(day, stats),
    ...afternoon(day, stats),
    meal("dinner", day),
    water(Math.min(day.dinner, day.waterEnd), WATER_ML.dinner),
    ...supplements(day),
    step("winddown", day.bed - WINDDOWN_MIN),
  ];
  const blocks = steps
    .sort((a, b) => a.at - b.at)
    .map(({ kind, at, ...details }) => ({ kind, time: hhmm(wake + at), ...details }));
  const targetKg = takesTarget(day.goal) ? readTargetKg(input.targetKg) : undefined;
  const plan = { ...(sleepGoal && { sleepGoal }), goal: day.goal, blocks, ...(targetKg !== undefined && { targetKg }) };
  return { plan, insights: lifeInsights(plan, stats, input.sex), stats };
}
