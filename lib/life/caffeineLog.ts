import * as json from "@/lib/json/readers";
import { sum } from "@/lib/numbers/averages";
import { dayStamp } from "@/lib/time/dayKeys";
import { DAY } from "@/lib/time/durations";

export const CAFFEINE_KEEP_DAYS = 31;
const CAFFEINE_MAX_ENTRIES = 300;
const MAX_MG = 1_000;

export const CAFFEINE_DRINKS = ["coffee", "tea", "matcha", "energy"] as const;
export const CAFFEINE_SIZES = ["s", "m", "l"] as const;

export type CaffeineDrink = (typeof CAFFEINE_DRINKS)[number];
export type CaffeineSize = (typeof CAFFEINE_SIZES)[number];
export type CaffeineEntry = { id: string; at: string; drink: CaffeineDrink; size: CaffeineSize; mg: number };
/** Newest first. */
export type CaffeineLog = { entries: CaffeineEntry[] };
export type CaffeineDay = CaffeineLog & { mg: number };

const CAFFEINE_PRESETS: Record<CaffeineDrink, Record<CaffeineSize, number>> = {
  coffee: { s: 65, m: 95, l: 150 },
  tea: { s: 25, m: 40, l: 60 },
  matcha: { s: 40, m: 70, l: 105 },
  energy: { s: 50, m: 80, l: 160 },
};

export const emptyCaffeineLog: CaffeineLog = { entries: [] };

export function caffeineMg(drink: CaffeineDrink, size: CaffeineSize): number {
  return CAFFEINE_PRESETS[drink][size];
}

function newestFirst(entries: readonly CaffeineEntry[]): CaffeineEntry[] {
  return [...entries].sort((a, b) => Date.parse(b.at) - Date.parse(a.at));
}

const readEntry = json.map(
  json.object({
    id: json.matching(/^[a-z0-9-]{1,40}$/),
    at: json.instant,
    drink: json.oneOf(CAFFEINE_DRINKS),
    size: json.oneOf(CAFFEINE_SIZES),
    mg: json.or(json.between(0, MAX_MG), 0),
  }),
  (entry) => ({ ...entry, mg: entry.mg > 0 ? Math.round(entry.mg) : caffeineMg(entry.drink, entry.size) }),
);

export const readCaffeineLog = json.object<CaffeineLog>({ entries: json.map(json.goodRows(readEntry), newestFirst) });

export function pruneCaffeineLog({ entries }: CaffeineLog, now: Date): CaffeineLog {
  const oldest = now.getTime() - CAFFEINE_KEEP_DAYS * DAY;
  const recent = newestFirst(entries).filter(({ at }) => Date.parse(at) >= oldest);
  return { entries: recent.slice(0, CAFFEINE_MAX_ENTRIES) };
}

export function addCaffeine(
  log: CaffeineLog,
  drink: CaffeineDrink,
  size: CaffeineSize,
  at: Date,
  now: Date,
): CaffeineLog {
  const id = `${at.getTime().toString(36)}-${Math.random().toString(36).slice(2, 8)}`;
  const entry = { id, at: at.toISOString(), drink, size, mg: caffeineMg(drink, size) };
  return pruneCaffeineLog({ entries: [entry, ...log.entries] }, now);
}

export function removeCaffeine({ entries }: CaffeineLog, id: string): CaffeineLog {
  return { entries: entries.filter((entry) => entry.id !== id) };
}

/** The drinks of one calendar day. */
export function caffeineOn(log: CaffeineLog, day: Date): CaffeineDay {
  const stamp = dayStamp(day);
  const entries = log.entries.filter(({ at }) => dayStamp(at) === stamp);
  return { entries, mg: sum(entries.map(({ mg }) => mg)) };
}
