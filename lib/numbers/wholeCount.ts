/** Rounded down and at least 0; what isn't a finite number counts as 0. */
export function wholeCount(value: number): number {
  return Number.isFinite(value) ? Math.max(0, Math.floor(value)) : 0;
}
