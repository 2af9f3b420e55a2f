import { clamp } from "@/lib/numbers/clamp";

/** Shares of a perched figure's size: what rises above its host, and where in it the card's edge lies. */
export const PERCH = { top: 0.1, edge: 0.8 } as const;

export type PerchLayout = {
  /** The room that a host leaves free above its card. */
  rise: number;
  top: number;
  /** How far the figure reaches down over the card. */
  overlap: number;
};

function finite(value: number): number {
  "worklet";
  return Number.isFinite(value) ? value : 0;
}

export function perchLayout(size: number): PerchLayout {
  "worklet";
  const side = Math.max(0, finite(size));
  return {
    rise: Math.round(side * (PERCH.edge - PERCH.top)),
    top: 0 - Math.round(side * PERCH.top),
    overlap: Math.round(side * (1 - PERCH.edge)),
  };
}

export function nextLine(previous: number, count: number): number {
  "worklet";
  if (finite(count) < 1 || !Number.isFinite(previous) || previous < 0) return 0;
  return (Math.floor(previous) + 1) % Math.floor(count);
}

/** One flag for each dot; true is a filled one. */
export function progressDots(done: number, total: number, max = 7): boolean[] {
  "worklet";
  const length = clamp(Math.floor(finite(total)), 0, max);
  const filled = Math.floor(finite(done));
  return Array.from({ length }, (_, index) => index < filled);
}
