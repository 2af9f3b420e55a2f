import { dayStamp, type DayKey } from "@/lib/time/dayKeys";

/**
 * One night for each day: the longest of the recordings that ended on it, the first among equals. A nap beside
 * a night is no night, so every figure that speaks of nights rests on these; the order stays.
 */
export function mainNights<Night extends { endedAt: string; durationMs: number }>(nights: readonly Night[]): Night[] {
  const longest = new Map<DayKey, Night>();
  for (const night of nights) {
    const day = dayStamp(night.endedAt);
    const held = longest.get(day);
    if (day && !(held && held.durationMs >= night.durationMs)) longest.set(day, night);
  }
  const main = new Set(longest.values());
  return nights.filter((night) => main.has(night));
}

/** Whether a recording is its day's night; `nights` needn't hold it. */
export function isMainNight<Night extends { sessionId: string; endedAt: string; durationMs: number }>(
  { sessionId, endedAt, durationMs }: Night,
  nights: readonly Night[],
): boolean {
  const day = dayStamp(endedAt);
  return !nights.some(
    (other) => other.sessionId !== sessionId && other.durationMs > durationMs && dayStamp(other.endedAt) === day,
  );
}
