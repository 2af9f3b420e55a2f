import * as json from "@/lib/json/readers";
import { difference, roundedMean } from "@/lib/numbers/averages";
import { createRecordStore } from "@/lib/store/recordStore";
import { type DayKey } from "@/lib/time/dayKeys";

/** Which mix, by its key, was played on which evening; in the order of the days. */
export type SoundLog = Readonly<Record<DayKey, string>>;

export const SOUND_LOG_KEY = "zevivu.sound.log.v1";
const MAX_DAYS = 120;

function tidy(log: SoundLog): SoundLog {
  const days = Object.entries(log).sort(([a], [b]) => (a < b ? -1 : 1));
  return Object.fromEntries(days.slice(-MAX_DAYS));
}

export function parseSoundLog(text: string | null): SoundLog {
  return tidy(json.parseOr(text, json.goodEntries(json.string, json.dayKey), {}));
}

export const soundLogStore = createRecordStore<SoundLog>({ key: SOUND_LOG_KEY, parse: parseSoundLog, empty: {} });

/** `userId` is "guest" while nobody is signed in. */
export function loadSoundLog(userId: string): Promise<SoundLog> {
  return soundLogStore.load(userId);
}

export async function recordSoundEvening(userId: string, day: DayKey, key: string): Promise<void> {
  await soundLogStore.update(userId, (log) => tidy({ ...log, [day]: key }));
}

export type SoundEffect = {
  /** Scored nights after an evening with the mix. */
  nights: number;
  /** Points above all other nights; null while there are too few of either. */
  delta: number | null;
  average: number | null;
};

export const SOUND_EFFECT_NIGHTS = 3;

/** `nightOf` gives the day of the night that followed an evening; `scoredNights` holds one score per day. */
export function soundEffect(
  log: SoundLog,
  key: string,
  scoredNights: Iterable<readonly [DayKey, number]>,
  nightOf: (evening: DayKey) => DayKey,
): SoundEffect {
  const evenings = Object.keys(log).filter((day) => log[day] === key);
  const withMix = new Set(evenings.map(nightOf));
  const scored = [...scoredNights];
  const after = scored.filter(([day]) => withMix.has(day)).map(([, score]) => score);
  const others = scored.filter(([day]) => !withMix.has(day)).map(([, score]) => score);
  if (after.length < SOUND_EFFECT_NIGHTS || others.length < SOUND_EFFECT_NIGHTS) {
    return { nights: after.length, delta: null, average: null };
  }
  const average = roundedMean(after);
  return { nights: after.length, delta: difference(average, roundedMean(others)), average };
}
