import { clamp } from "@/lib/numbers/clamp";
import { hhmm, minuteOfDay } from "@/lib/time/clockTime";
import { MINUTE } from "@/lib/time/durations";

import {
  addCaffeine,
  CAFFEINE_SIZES,
  type CaffeineDrink,
  type CaffeineLog,
  caffeineMg,
  type CaffeineSize,
} from "./caffeineLog";
import { LIFE_AMOUNT_SPEC, type LifeAmount, plannedAmount } from "./lifeAmounts";
import type { LifeBlock, LifePlan } from "./lifePlan";
import { caffeineStore, trackerStore } from "./lifeStores";
import { type LifeMark, markOf, setMark } from "./lifeTracker";
import { blockDate, dayBoundary, planDay } from "./planDay";

/** A drink logged this close to a tick is taken to be the same one. */
const SAME_DRINK_MS = 45 * MINUTE;
const LARGEST_ML = { s: 180, m: 320 } as const;

/** `minutes` is the minute of the day at which it was done; without it, just now. */
export type Completion = { amount?: number; minutes?: number };

/** One block of one of a person's plans. */
export type BlockTarget = { identity: string; plan: LifePlan; index: number };

type Serving = { drink: CaffeineDrink; size: CaffeineSize; count: number };

function sizeOf(drink: CaffeineDrink, { amount, unit }: LifeAmount): CaffeineSize {
  if (unit === "ml") return (["s", "m"] as const).find((size) => amount <= LARGEST_ML[size]) ?? "l";
  if (unit !== "mg") return "m";
  const distance = (size: CaffeineSize) => Math.abs(caffeineMg(drink, size) - amount);
  return CAFFEINE_SIZES.reduce((best, size) => (distance(size) < distance(best) ? size : best));
}

export function caffeineFor({ kind, item }: LifeBlock, had: LifeAmount | null): Serving | null {
  if (kind !== "coffee") return null;
  const drink = item === "green_tea" ? "tea" : item === "matcha" ? "matcha" : "coffee";
  const count = had?.unit === "cup" ? clamp(had.amount, 1, LIFE_AMOUNT_SPEC.cup.max) : 1;
  return { drink, size: had ? sizeOf(drink, had) : "m", count };
}

function nearbyCaffeine({ entries }: CaffeineLog, instant: Date): boolean {
  return entries.some(({ at }) => Math.abs(Date.parse(at) - instant.getTime()) <= SAME_DRINK_MS);
}

/** Whether the drink went into the log; one that couldn't be saved yet is there all the same. */
async function logServing(identity: string, { drink, size, count }: Serving, at: Date, now: Date): Promise<boolean> {
  let logged = false;
  await caffeineStore
    .update(identity, (log) => {
      if (nearbyCaffeine(log, at)) return log;
      logged = true;
      return Array.from({ length: count }).reduce<CaffeineLog>(
        (added) => addCaffeine(added, drink, size, at, now),
        log,
      );
    })
    .catch(() => undefined);
  return logged;
}

function doneAt(plan: LifePlan, minutes: number | undefined, now: Date): Date {
  if (minutes === undefined) return now;
  const boundary = dayBoundary(plan);
  const said = blockDate(planDay(now, boundary), minutes, boundary);
  return said < now ? said : now;
}

async function mark({ identity, plan, index }: BlockTarget, given: LifeMark | null, now: Date): Promise<void> {
  await trackerStore.update(identity, (tracker) => setMark(tracker, plan, index, given, now));
}

export async function completeBlock(
  target: BlockTarget,
  now: Date,
  { amount, minutes }: Completion = {},
): Promise<void> {
  const block = target.plan.blocks[target.index];
  if (!block) return;
  const at = doneAt(target.plan, minutes, now);
  const planned = plannedAmount(block);
  const had = planned && { unit: planned.unit, amount: amount ?? planned.amount };
  const serving = caffeineFor(block, had);
  const logged = serving && (await logServing(target.identity, serving, at, now));
  const details = { ...(had && { amount: had.amount }), ...(logged && { caffeineAt: at.toISOString() }) };
  await mark(target, { status: "done", time: hhmm(minuteOfDay(at)), ...details }, now);
}

export function skipBlock(target: BlockTarget, now: Date): Promise<void> {
  return mark(target, { status: "skipped" }, now);
}

/** Takes today's mark back, and with it the drinks that it logged. */
export async function undoBlock(target: BlockTarget, now: Date): Promise<void> {
  const { identity, plan, index } = target;
  const caffeineAt = markOf(await trackerStore.load(identity), plan, index, now)?.caffeineAt;
  if (caffeineAt) {
    await caffeineStore
      .update(identity, ({ entries }) => ({ entries: entries.filter(({ at }) => at !== caffeineAt) }))
      .catch(() => undefined);
  }
  await mark(target, null, now);
}
