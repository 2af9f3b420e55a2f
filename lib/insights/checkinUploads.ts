import type { Energy, HabitDay, Habits, Rating } from "@/lib/habits/habits";
import * as json from "@/lib/json/readers";
import { addCalendarDays, type DayKey } from "@/lib/time/dayKeys";

export const UPLOAD_DAYS = 10;

/** All that leaves the device of a day's check-in. */
export type CheckinUpload = {
  day: DayKey;
  timeZone: string;
  rating: Rating | null;
  energy: Energy | null;
  answers: NonNullable<HabitDay["answers"]>;
};

/** The signature of each day as it was last uploaded. */
export type SentMap = Record<DayKey, string>;

export function parseSent(text: string | null): SentMap {
  return json.parseOr(text, json.goodEntries(json.string, json.dayForm), {});
}

export function pruneSent(sent: SentMap, today: DayKey): SentMap {
  const first = addCalendarDays(today, 1 - UPLOAD_DAYS);
  return Object.fromEntries(Object.entries(sent).filter(([day]) => day >= first && day <= today));
}

export function signatureOf({ rating, energy, answers }: CheckinUpload): string {
  const pairs = Object.entries(answers)
    .sort(([a], [b]) => (a < b ? -1 : 1))
    .map((pair) => pair.join("="));
  return [rating ?? "-", energy ?? "-", pairs.join(",")].join("|");
}

/** The last days whose check-in the server doesn't have as it now stands, oldest first. */
export function pendingUploads(log: Habits, sent: SentMap, today: DayKey, timeZone: string) {
  const days = Array.from({ length: UPLOAD_DAYS }, (_, place) => addCalendarDays(today, place + 1 - UPLOAD_DAYS));
  return days.flatMap((day) => {
    const { rating = null, energy = null, answers = {} } = log.days[day] ?? {};
    if (!rating && !energy && Object.keys(answers).length === 0) return [];
    const upload: CheckinUpload = { day, timeZone, rating, energy, answers };
    const signature = signatureOf(upload);
    return sent[day] === signature ? [] : [{ upload, signature }];
  });
}
