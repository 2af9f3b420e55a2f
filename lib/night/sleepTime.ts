/** A night whose time asleep isn't known counts as slept through. */
export function sleepTimeMs({ sleepMs, durationMs }: { sleepMs?: number | null; durationMs: number }): number {
  return Math.max(0, sleepMs ?? durationMs);
}
