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
