import { minutesOf, wrapMinutes } from "@/lib/time/clockTime";

/** Minutes before bedtime at which the day's habits should be over. */
export const CAFFEINE_CUTOFF_MIN = 480;
export const DINNER_GAP_MIN = 180;
export const HARD_WORKOUT_GAP_MIN = 180;
export const WATER_TAPER_MIN = 120;
export const WINDDOWN_MIN = 60;
export const LIFE_MAX_BLOCKS = 24;
/** A plan's day begins while its owner still sleeps. */
const BEFORE_WAKING_MIN = 180;

export type LifeBlockKind =
  | "wake"
  | "sunlight"
  | "water"
  | "breakfast"
  | "coffee"
  | "caffeine_cutoff"
  | "tea_cutoff"
  | "lunch"
  | "exercise"
  | "supplement"
  | "dinner"
  | "winddown";

/** `time` is a clock time, 07:30; `item` says which workout or supplement. */
export type LifeBlock = { kind: LifeBlockKind; time: string; item?: string };

export type LifePlan = { goal: string; sleepGoal?: string | null; blocks: LifeBlock[] };

/** `bed` is the bedtime that the plan was made for. */
export type SavedLifePlan = { plan: LifePlan; bed: string | null };

/** The minute of the day at which a plan's day begins. */
export function lifeDayAnchor(blocks: readonly LifeBlock[]): number {
  const first = blocks.find(({ kind }) => kind === "wake") ?? blocks[0];
  return wrapMinutes((minutesOf(first?.time) ?? 0) - BEFORE_WAKING_MIN);
}

/** Rows in the order of a day that begins at `anchor`; getting up comes before all else of its minute. */
export function sortLifeBlocks<Row extends { block: LifeBlock }>(rows: readonly Row[], anchor: number): Row[] {
  const place = ({ block }: Row) => wrapMinutes((minutesOf(block.time) ?? 0) - anchor);
  const later = ({ block }: Row) => Number(block.kind !== "wake");
  return [...rows].sort((a, b) => place(a) - place(b) || later(a) - later(b));
}
