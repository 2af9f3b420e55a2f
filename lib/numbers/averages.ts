export function sum(values: readonly number[]): number {
  return values.reduce((total, value) => total + value, 0);
}

export function mean(values: readonly number[]): number | null {
  return values.length > 0 ? sum(values) / values.length : null;
}

/** Of an even number of values the mean of the middle two. */
export function median(values: readonly number[]): number | null {
  const sorted = [...values].sort((a, b) => a - b);
  const half = sorted.length / 2;
  return mean(sorted.slice(Math.ceil(half) - 1, Math.floor(half) + 1));
}

export function present<T>(value: T | null): value is T {
  return value !== null;
}

const TREND_VALUES = 7;

/** How far the first value, the latest, lies from the mean of the seven before it; null with nothing to compare. */
export function trendDelta(values: readonly (number | null | undefined)[]): number | null {
  const [latest, ...earlier] = values.filter((value): value is number => Number.isFinite(value));
  const usual = mean(earlier.slice(0, TREND_VALUES));
  return latest === undefined || usual === null ? null : Math.round(latest - usual);
}

export function roundedMean(values: readonly number[]): number | null {
  const average = mean(values);
  return average === null ? null : Math.round(average);
}

/** From the least value to the greatest. */
export function spread(values: readonly number[]): number {
  return Math.max(...values) - Math.min(...values);
}

/** How far the values lie from their mean, on average. */
export function meanDeviation(values: readonly number[]): number | null {
  const average = mean(values);
  return average === null ? null : mean(values.map((value) => Math.abs(value - average)));
}

/** How far the mean of some values lies above that of others, rounded; null when a side has fewer than `least`. */
export function meanGap(some: readonly number[], others: readonly number[], least = 1): number | null {
  if (some.length < least || others.length < least) return null;
  // Adding 0 turns a rounded -0 into 0.
  return Math.round(sum(some) / some.length - sum(others) / others.length) + 0;
}

/** The first and the second half; the middle one of an odd number belongs to neither. */
export function halves<T>(items: readonly T[]): [T[], T[]] {
  const half = Math.floor(items.length / 2);
  return [items.slice(0, half), items.slice(items.length - half)];
}

export function difference(value: number | null, from: number | null): number | null {
  return value === null || from === null ? null : value - from;
}

/** The item that measures most; the first among equals. */
export function greatestBy<T>(items: readonly T[], measure: (item: T) => number): T | null {
  return items.reduce<T | null>((best, item) => (best === null || measure(item) > measure(best) ? item : best), null);
}
