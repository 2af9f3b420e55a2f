import type { LifeBlockKind } from "./lifePlan";

const LIFE_MEALS = [
  "eggs_oats",
  "greek_yogurt_berries",
  "wholegrain_toast_egg",
  "tofu_congee",
  "chicken_rice_veg",
  "lean_beef_noodles",
  "salmon_potato",
  "tofu_greens",
  "light_fish_soup",
  "chicken_salad",
  "kiwi_yogurt",
] as const;
const LIFE_WORKOUTS = ["strength", "hiit", "zone2_cardio", "brisk_walk", "yoga_stretch"] as const;
const LIFE_SUPPLEMENTS = ["protein_shake", "creatine", "vitamin_d", "magnesium", "omega3"] as const;
const LIFE_DRINKS = ["coffee", "green_tea", "matcha"] as const;

export type LifeMeal = (typeof LIFE_MEALS)[number];
export type LifeWorkout = (typeof LIFE_WORKOUTS)[number];
export type LifeSupplement = (typeof LIFE_SUPPLEMENTS)[number];
export type LifeDrink = (typeof LIFE_DRINKS)[number];
export type LifeItem = LifeMeal | LifeWorkout | LifeSupplement | LifeDrink;

const HARD_WORKOUTS: readonly LifeWorkout[] = ["strength", "hiit"];
export const SWEATY_WORKOUTS: readonly LifeWorkout[] = ["strength", "hiit", "zone2_cardio"];
const CAFFEINATED_DRINKS: readonly LifeDrink[] = ["coffee", "matcha"];

export const WORKOUT_MINUTES: Record<LifeWorkout, number> = {
  strength: 45,
  hiit: 20,
  zone2_cardio: 40,
  brisk_walk: 20,
  yoga_stretch: 20,
};

const CHOICES: Partial<Record<LifeBlockKind, readonly LifeItem[]>> = {
  breakfast: LIFE_MEALS,
  lunch: LIFE_MEALS,
  dinner: LIFE_MEALS,
  exercise: LIFE_WORKOUTS,
  supplement: LIFE_SUPPLEMENTS,
  coffee: LIFE_DRINKS,
};

export function lifeKindChoices(kind: LifeBlockKind): readonly LifeItem[] | undefined {
  return CHOICES[kind];
}

/** Somebody else's plan may name an item that this version doesn't know. */
export function isLifeItem(item: string | undefined): item is LifeItem {
  return [...LIFE_MEALS, ...LIFE_WORKOUTS, ...LIFE_SUPPLEMENTS, ...LIFE_DRINKS].some((known) => known === item);
}

export function workoutMinutes(item: string | undefined): number | undefined {
  const workout = LIFE_WORKOUTS.find((known) => known === item);
  return workout && WORKOUT_MINUTES[workout];
}

export function isHardWorkout(item: string | undefined): boolean {
  return HARD_WORKOUTS.some((workout) => workout === item);
}

/** Strong enough for the caffeine cut-off, as a drink without a name is taken to be; tea has a later one. */
export function isCaffeinated(item: string | undefined): boolean {
  return item === undefined || CAFFEINATED_DRINKS.some((drink) => drink === item);
}
