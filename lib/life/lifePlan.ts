import * as json from "@/lib/json/readers";
import { tenths } from "@/lib/numbers/tenths";
import { minutesOf } from "@/lib/time/clockTime";

/** Minutes before bedtime at which the day's habits should be over. */
export const CAFFEINE_CUTOFF_MIN = 480;
export const TEA_CUTOFF_MIN = 360;
export const DINNER_GAP_MIN = 180;
export const HARD_WORKOUT_GAP_MIN = 180;
export const WATER_TAPER_MIN = 120;
export const WINDDOWN_MIN = 60;

export const LIFE_MAX_BLOCKS = 24;
export const LIFE_MAX_AMOUNT = 5_000;
const MAX_PARAM_LENGTH = 4_000;

export const LIFE_ADDONS = ["lose_fat", "gain_muscle", "focus", "skin"] as const;
/** Beside a sleep goal, this goal means that there is no other. */
export const LIFE_NO_ADDON = "energy";
const LIFE_GOALS = [...LIFE_ADDONS, LIFE_NO_ADDON] as const;
export const LIFE_SLEEP_GOALS = ["slow_onset", "night_waking", "daytime_tired", "irregular"] as const;
export const LIFE_PLAN_KEYS = [...LIFE_SLEEP_GOALS, ...LIFE_GOALS] as const;
/** The goals that can carry a weight to lose or gain. */
const LIFE_TARGET_GOALS: readonly LifeGoal[] = ["lose_fat", "gain_muscle"];

const LIFE_BLOCK_KINDS = [
  "wake",
  "sunlight",
  "water",
  "breakfast",
  "coffee",
  "caffeine_cutoff",
  "tea_cutoff",
  "lunch",
  "exercise",
  "supplement",
  "dinner",
  "winddown",
] as const;
const LIFE_KEY_KINDS = ["sunlight", "caffeine_cutoff", "exercise", "dinner", "winddown"] as const;
const LIFE_UNITS = ["ml", "mg", "g", "cup", "min"] as const;

export type LifeGoal = (typeof LIFE_GOALS)[number];
export type LifeSleepGoal = (typeof LIFE_SLEEP_GOALS)[number];
export type LifePlanKey = (typeof LIFE_PLAN_KEYS)[number];
export type LifeBlockKind = (typeof LIFE_BLOCK_KINDS)[number];
export type LifeKeyKind = (typeof LIFE_KEY_KINDS)[number];
export type LifeUnit = (typeof LIFE_UNITS)[number];

export type LifeBlock = {
  kind: LifeBlockKind;
  /** A clock time, 07:30. */
  time: string;
  /** Which meal, workout, supplement or drink. */
  item?: string;
  /** Comes with `unit`, or not at all. */
  amount?: number;
  unit?: LifeUnit;
};

export type LifePlan = { goal: LifeGoal; blocks: LifeBlock[]; sleepGoal?: LifeSleepGoal; targetKg?: number };

export function isLifeSleepGoal(value: unknown): value is LifeSleepGoal {
  return LIFE_SLEEP_GOALS.some((goal) => goal === value);
}

export function isLifePlanKey(value: unknown): value is LifePlanKey {
  return LIFE_PLAN_KEYS.some((key) => key === value);
}

export function takesTarget(goal: LifeGoal): boolean {
  return LIFE_TARGET_GOALS.includes(goal);
}

/** One plan is saved for each key, and one log of marks. */
export function lifePlanKey({ goal, sleepGoal }: LifePlan): LifePlanKey {
  return sleepGoal ?? goal;
}

export function lifeAddon({ goal, sleepGoal }: LifePlan): LifeGoal | null {
  return sleepGoal && goal === LIFE_NO_ADDON ? null : goal;
}

/** The blocks that matter most to the night. */
export function isKeyBlock(block: LifeBlock): block is LifeBlock & { kind: LifeKeyKind } {
  return LIFE_KEY_KINDS.some((kind) => kind === block.kind);
}

/** A cut-off is nothing to do: it is kept or broken by what the caffeine log holds. */
export function isRule({ kind }: LifeBlock): boolean {
  return kind === "caffeine_cutoff" || kind === "tea_cutoff";
}

export function firstBlock({ blocks }: LifePlan, kind: LifeBlockKind): LifeBlock | undefined {
  return blocks.find((block) => block.kind === kind);
}

export const readClockText = json.where(json.string, (text) => minutesOf(text) !== null);

/** Kilograms to one decimal; undefined for what is no sensible target. */
export const readTargetKg = json.or(json.map(json.between(0.5, 30), tenths), undefined);

const readBlock = json.where(
  json.object<LifeBlock>({
    kind: json.oneOf(LIFE_BLOCK_KINDS),
    time: readClockText,
    item: json.omittable(json.matching(/^[a-z0-9_]{1,32}$/)),
    amount: json.omittable(json.between(1, LIFE_MAX_AMOUNT, json.integer)),
    unit: json.omittable(json.oneOf(LIFE_UNITS)),
  }),
  ({ amount, unit }) => (amount === undefined) === (unit === undefined),
);

export const readLifePlan = json.object<LifePlan>({
  goal: json.oneOf(LIFE_GOALS),
  blocks: json.where(json.list(readBlock), ({ length }) => length >= 1 && length <= LIFE_MAX_BLOCKS),
  sleepGoal: json.or(json.oneOf(LIFE_SLEEP_GOALS), undefined),
  targetKg: readTargetKg,
});

/** A clean copy of a stored or sent plan; one bad block makes it null. */
export const asLifePlan: json.Reader<LifePlan | null> = json.or(readLifePlan, null);

export function lifePlanFromParam(text: unknown): LifePlan | null {
  return typeof text === "string" && text.length <= MAX_PARAM_LENGTH ? json.parseOr(text, readLifePlan, null) : null;
}

export function sameLifeBlock(a: LifeBlock, b: LifeBlock | undefined): boolean {
  return a.kind === b?.kind && a.time === b.time && a.item === b.item && a.amount === b.amount && a.unit === b.unit;
}

export function sameLifePlan(a: LifePlan | null | undefined, b: LifePlan | null | undefined): boolean {
  if (!a || !b) return !a && !b;
  return (
    a.goal === b.goal &&
    a.sleepGoal === b.sleepGoal &&
    a.targetKg === b.targetKg &&
    a.blocks.length === b.blocks.length &&
    a.blocks.every((block, index) => sameLifeBlock(block, b.blocks[index]))
  );
}
