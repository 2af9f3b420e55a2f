import { hhmm, minutesOf, wrapMinutes } from "@/lib/time/clockTime";
import { DAY_MINUTES } from "@/lib/time/durations";

import { firstBlock, isKeyBlock, type LifeBlock, type LifePlan } from "./lifePlan";

/** A plan's day begins while its owner still sleeps. */
const BEFORE_WAKING_MIN = 180;

/** How far into a day that begins at the minute `start` a block lies. */
export function placeOf({ time }: Pick<LifeBlock, "time">, start: number): number {
  return wrapMinutes((minutesOf(time) ?? 0) - start);
}

/** The minute of the day at which a plan's day begins. */
export function lifeDayAnchor(blocks: readonly LifeBlock[]): number {
  const first = blocks.find(({ kind }) => kind === "wake") ?? blocks[0];
  return wrapMinutes((minutesOf(first?.time) ?? 0) - BEFORE_WAKING_MIN);
}

/** Rows in the order of a day that begins at `anchor`; getting up comes before all else of its minute. */
export function sortLifeBlocks<Row extends { block: LifeBlock }>(rows: readonly Row[], anchor: number): Row[] {
  const later = ({ block }: Row) => Number(block.kind !== "wake");
  return [...rows].sort((a, b) => placeOf(a.block, anchor) - placeOf(b.block, anchor) || later(a) - later(b));
}

/** The first block of each key kind, in the order of the day. */
export function keyBlocks(plan: LifePlan): LifeBlock[] {
  const firsts = plan.blocks.filter((block) => isKeyBlock(block) && block === firstBlock(plan, block.kind));
  const rows = firsts.map((block) => ({ block }));
  return sortLifeBlocks(rows, lifeDayAnchor(plan.blocks)).map(({ block }) => block);
}

/** Null from the last key block until the plan's next day begins. */
export function nextKeyPoint(plan: LifePlan, minute: number): LifeBlock | null {
  const anchor = lifeDayAnchor(plan.blocks);
  return keyBlocks(plan).find((block) => placeOf(block, anchor) >= wrapMinutes(minute - anchor)) ?? null;
}

export function shiftBlock(block: LifeBlock, delta: number): LifeBlock {
  const minutes = minutesOf(block.time);
  return minutes === null ? block : { ...block, time: hhmm(minutes + delta) };
}

export function shiftLifePlan(plan: LifePlan, delta: number): LifePlan {
  return delta === 0 ? plan : { ...plan, blocks: plan.blocks.map((block) => shiftBlock(block, delta)) };
}

/** Minutes from one bedtime to another, the shorter way round the clock. */
export function bedtimeDelta(bed: string | null, minutes: number | null): number {
  const from = minutesOf(bed);
  if (from === null || minutes === null || !Number.isFinite(minutes)) return 0;
  const forwards = wrapMinutes(minutes - from);
  return forwards > DAY_MINUTES / 2 ? forwards - DAY_MINUTES : forwards;
}
