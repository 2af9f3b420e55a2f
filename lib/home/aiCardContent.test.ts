import { EMPTY_EVENT_COUNTS, type EventCounts } from "@/lib/night/types";
import { HOUR, MINUTE } from "@/lib/time/durations";

import { aiCardContent, type AiCardFacts } from "./aiCardContent";
import { sampleNight } from "./sampleNight";

function lastNight(hours: number, counts: Partial<EventCounts> = {}, snoreMin = 0) {
  const eventCounts = { ...EMPTY_EVENT_COUNTS, ...counts };
  const sample = sampleNight(new Date(2026, 2, 4, 9));
  const night = { ...sample, sleepMs: hours * HOUR, snoreMs: snoreMin * MINUTE, eventCounts };
  return { night, isSample: false, endedToday: true, known: true, whole: true };
}

const MORNING: AiCardFacts = {
  question: null,
  checkIn: null,
  period: "morning",
  lastNight: lastNight(6),
  tip: { id: "daylight", basis: "general" },
};
const checkIn = { questions: 3, compact: false };

test.each<[string, Partial<AiCardFacts>, object]>([
  ["a check-in to do comes before the night", { checkIn }, { kind: "checkin" }],
  ["the afternoon has a tip", { period: "afternoon" }, { kind: "tip" }],
  ["so has an older night", { lastNight: { ...lastNight(8), endedToday: false } }, { kind: "tip" }],
  ["the sample is not read", { lastNight: { ...lastNight(8), isSample: true } }, { kind: "empty" }],
  [
    "nor taken for the first night",
    { lastNight: { ...lastNight(8), isSample: true, endedToday: false, known: false } },
    { kind: "tip" },
  ],
  ["six quiet hours", {}, { title: "homeAiQuietTitle" }],
  ["fewer", { lastNight: lastNight(5.9, { noise: 2 }) }, { title: "homeAiShortTitle" }],
  ["a piece of a night is never too short", { lastNight: { ...lastNight(4), whole: false } }, { kind: "tip" }],
  ["ten minutes of snoring", { lastNight: lastNight(5, { snore: 3, talk: 3 }, 10) }, { title: "homeAiSnoreTitle" }],
  ["nine of them", { lastNight: lastNight(8, { snore: 40 }, 9) }, { kind: "tip" }],
  ["twelve movements", { lastNight: lastNight(5, { snore: 2, movement: 12 }) }, { title: "homeAiRestlessTitle" }],
  ["eleven", { lastNight: lastNight(8, { movement: 11, noise: 9 }) }, { kind: "tip" }],
  ["coughs and noises", { lastNight: lastNight(8, { cough: 30, noise: 40 }) }, { kind: "tip" }],
  ["irregular breathing", { lastNight: lastNight(8, { breath_irregular: 3 }) }, { kind: "tip" }],
])("%s", (_, facts, content) => {
  expect(aiCardContent({ ...MORNING, ...facts })).toMatchObject(content);
});
