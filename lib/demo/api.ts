import { type Habits, parseHabits } from "@/lib/habits/habits";
import { api } from "@/lib/http/api";
import * as json from "@/lib/json/readers";
import type { SleepSummary } from "@/lib/night/types";

const isNight = (row: unknown): row is SleepSummary => typeof json.fieldsOf(row).sessionId === "string";

const readSamplePhone = json.object<{ nights: SleepSummary[]; habits: Habits }>({
  nights: json.list(json.guarded(isNight)),
  habits: (value) => parseHabits(JSON.stringify(value)),
});

/** What the stand-in server knows of a sample account's phone; nothing of anybody else's. */
export function fetchSamplePhone(token: string) {
  return api("/sample-phone", { token }).then(readSamplePhone);
}

/** By kind of event, each a WAV file in base64. */
export function fetchSampleSounds(token: string): Promise<Record<string, string>> {
  return api("/sample-phone/sounds", { token }).then(json.record(json.string));
}
