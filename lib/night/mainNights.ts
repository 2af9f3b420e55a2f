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

type Recording = { sessionId: string; endedAt: string; durationMs: number };

function othersOfItsDay(night: Recording, recordings: readonly Recording[]): Recording[] {
  const day = dayStamp(night.endedAt);
  return recordings.filter(({ sessionId, endedAt }) => sessionId !== night.sessionId && dayStamp(endedAt) === day);
}

/** Whether a recording is its day's night; `nights` needn't hold it. */
export function isMainNight(night: Recording, nights: readonly Recording[]): boolean {
  return othersOfItsDay(night, nights).every(({ durationMs }) => durationMs <= night.durationMs);
}

/** "Last night" is the night that ended today: neither an older one nor a nap beside it. */
export function isLastNight(night: Recording, nights: readonly Recording[], today: DayKey): boolean {
  return dayStamp(night.endedAt) === today && isMainNight(night, nights);
}

/** Who was recorded more than once in a day slept longer than any one recording tells. */
export function isPiece(night: Recording, recordings: readonly Recording[]): boolean {
  return othersOfItsDay(night, recordings).length > 0;
}
