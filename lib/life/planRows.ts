import { hhmm, minutesOf } from "@/lib/time/clockTime";

import { lifeKindUnit } from "./lifeAmounts";
import { type LifeItem, workoutMinutes } from "./lifeItems";
import { asLifePlan, type LifeBlock, type LifePlan, type LifeUnit, sameLifeBlock } from "./lifePlan";
import { lifeDayAnchor, sortLifeBlocks } from "./lifeSchedule";

/** 07:00. */
const USUAL_WAKE_MIN = 420;

export const LIFE_ADD_KINDS = [
  "water",
  "coffee",
  "exercise",
  "supplement",
  "breakfast",
  "lunch",
  "dinner",
  "sunlight",
] as const;
export type AddableKind = (typeof LIFE_ADD_KINDS)[number];

const LIFE_ADD_DEFAULTS: Record<AddableKind, { afterWake: number; item?: LifeItem }> = {
  water: { afterWake: 420 },
  coffee: { afterWake: 60, item: "coffee" },
  exercise: { afterWake: 600, item: "brisk_walk" },
  supplement: { afterWake: 60, item: "vitamin_d" },
  breakfast: { afterWake: 40, item: "eggs_oats" },
  lunch: { afterWake: 330, item: "chicken_rice_veg" },
  dinner: { afterWake: 720, item: "tofu_greens" },
  sunlight: { afterWake: 10 },
};

const LIFE_DEFAULT_AMOUNTS: Record<LifeUnit, number> = { ml: 300, mg: 100, g: 25, cup: 1, min: 20 };

/** `base` is the suggested block that the row is measured against; a row that was added has none. */
export type PlanEditorRow = { id: number; block: LifeBlock; base: LifeBlock | null };

type Match = (block: LifeBlock, base: LifeBlock) => boolean;
const sameKind: Match = (block, base) => block.kind === base.kind;
const sameItem: Match = (block, base) => sameKind(block, base) && block.item === base.item;

/** Unchanged blocks find their own first, so that a changed one never takes it from them. */
export function pairRows(plan: LifePlan, baseline: LifePlan): PlanEditorRow[] {
  const free = [...baseline.blocks];
  const take = (block: LifeBlock, matches: Match) => {
    const place = free.findIndex((base) => matches(block, base));
    return place < 0 ? undefined : free.splice(place, 1)[0];
  };
  const unchanged = plan.blocks.map((block) => take(block, sameLifeBlock));
  return plan.blocks.map((block, id) => ({
    id,
    block,
    base: unchanged[id] ?? take(block, sameItem) ?? take(block, sameKind) ?? null,
  }));
}

export function inDayOrder(rows: readonly PlanEditorRow[]): PlanEditorRow[] {
  return sortLifeBlocks(rows, lifeDayAnchor(rows.map(({ block }) => block)));
}

/** The plan with these rows as its blocks; null when they are too few or too many. */
export function planOfRows(plan: LifePlan, rows: readonly PlanEditorRow[]): LifePlan | null {
  return asLifePlan({ ...plan, blocks: inDayOrder(rows).map(({ block }) => block) });
}

/** Leaves a block alone whose kind isn't measured. */
export function withUsualAmount(block: LifeBlock): LifeBlock {
  const unit = lifeKindUnit(block.kind);
  if (!unit) return block;
  const minutes = block.kind === "exercise" ? workoutMinutes(block.item) : undefined;
  return { ...block, amount: minutes ?? LIFE_DEFAULT_AMOUNTS[unit], unit };
}

/** Another workout brings its own length, unless the length was chosen by hand. */
export function withItem(block: LifeBlock, item: LifeItem): LifeBlock {
  const usualLength = block.kind === "exercise" && block.unit === "min" && block.amount === workoutMinutes(block.item);
  return usualLength ? withUsualAmount({ ...block, item }) : { ...block, item };
}

export function newRow(kind: AddableKind, rows: readonly PlanEditorRow[]): PlanEditorRow {
  const { afterWake, ...named } = LIFE_ADD_DEFAULTS[kind];
  const wake = minutesOf(rows.find(({ block }) => block.kind === "wake")?.block.time) ?? USUAL_WAKE_MIN;
  const block = withUsualAmount({ kind, time: hhmm(wake + afterWake), ...named });
  return { id: Math.max(...rows.map(({ id }) => id)) + 1, block, base: null };
}
