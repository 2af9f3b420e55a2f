import { sum } from "@/lib/numbers/averages";
import { clamp } from "@/lib/numbers/clamp";

import type { LifeBlock, LifeBlockKind, LifePlan, LifeUnit } from "./lifePlan";

const CUP_ML = 250;
export const WATER_ML = { wake: 300, morning: 500, afternoon: 500, workout: 500, dinner: 300 } as const;
export const WATER_DEFAULT_ML = WATER_ML.wake;

export const LIFE_AMOUNT_SPEC: Record<LifeUnit, { step: number; min: number; max: number }> = {
  ml: { step: 100, min: 100, max: 1_500 },
  mg: { step: 25, min: 25, max: 400 },
  g: { step: 5, min: 5, max: 100 },
  cup: { step: 1, min: 1, max: 4 },
  min: { step: 5, min: 5, max: 180 },
};

const KIND_UNITS: Partial<Record<LifeBlockKind, LifeUnit>> = { water: "ml", coffee: "cup", exercise: "min" };

export type LifeAmount = { amount: number; unit: LifeUnit };

/** `lastWater` is a clock time. */
export type LifeTotals = { waterMl: number; cups: number; exerciseMin: number; lastWater: string | undefined };

export function lifeKindUnit(kind: LifeBlockKind): LifeUnit | undefined {
  return KIND_UNITS[kind];
}

export function ownAmount({ amount, unit }: LifeBlock): LifeAmount | null {
  return amount !== undefined && unit !== undefined ? { amount, unit } : null;
}

/** Water and coffee are had in some amount, also when the plan names none. */
export function plannedAmount(block: LifeBlock): LifeAmount | null {
  const own = ownAmount(block);
  if (own) return own;
  if (block.kind === "water") return { amount: WATER_DEFAULT_ML, unit: "ml" };
  return block.kind === "coffee" ? { amount: 1, unit: "cup" } : null;
}

export function millilitres(given: LifeAmount | null): number | null {
  if (given?.unit === "cup") return given.amount * CUP_ML;
  return given?.unit === "ml" ? given.amount : null;
}

/** An amount between two steps first goes to the nearer one, whichever way was asked for. */
export function stepLifeAmount(amount: number, unit: LifeUnit, direction: 1 | -1): number {
  const { step, min, max } = LIFE_AMOUNT_SPEC[unit];
  const snapped = Math.round(amount / step) * step;
  return clamp(snapped === amount ? amount + direction * step : snapped, min, max);
}

export function lifeTotals({ blocks }: LifePlan): LifeTotals {
  const water = blocks.filter(({ kind }) => kind === "water");
  const total = (kind: LifeBlockKind, unit: LifeUnit) =>
    sum(blocks.filter((block) => block.kind === kind && block.unit === unit).map(({ amount }) => amount ?? 0));
  return {
    waterMl: sum(water.map((block) => millilitres(ownAmount(block)) ?? 0)),
    cups: total("coffee", "cup"),
    exerciseMin: total("exercise", "min"),
    lastWater: water.at(-1)?.time,
  };
}

export function fmtLitres(ml: number): string {
  return String(Math.round(ml / 100) / 10);
}
