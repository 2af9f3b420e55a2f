import type { SleepEvent } from "@/lib/night/types";

import { highlightShownSeconds, pickSleepHighlight, pickSleepHighlights, soundEvents } from "./highlights";

function event(kind: SleepEvent["kind"], hour: number, confidence = 0.9, durationMs = 5_000): SleepEvent {
  return { kind, startedAt: `2025-03-10T0${hour}:00:00.000Z`, durationMs, confidence };
}

const snores = [1, 2, 3, 4].map((hour) => event("snore", hour));
const hours = (events: SleepEvent[]) => events.map(({ startedAt }) => Number(startedAt.slice(12, 13)));

test.each<[name: string, events: SleepEvent[], limit: number | undefined, picked: number[]]>([
  ["talk takes the last place", [...snores, event("talk", 5, 0.5)], undefined, [4, 3, 5]],
  [
    "talk that can't be made out stays out",
    [...snores, event("talk", 5, 0.39), event("talk", 6, 1, 150)],
    undefined,
    [4, 3, 2],
  ],
  ["a single place goes to the best", [...snores, event("talk", 5, 0.5)], 1, [4]],
  ["only voices and breath are shown", [event("movement", 1), event("noise", 2), event("cough", 3)], undefined, [3]],
])("%s", (_name, events, limit, picked) => {
  expect(hours(pickSleepHighlights(events, limit))).toEqual(picked);
});

test("a night without sounds has no highlights", () => {
  expect([pickSleepHighlights(undefined), pickSleepHighlight([]), soundEvents([event("noise", 1)])]).toEqual([
    [],
    null,
    [],
  ]);
});

test.each([
  [25_000, 18],
  [1_499, 1],
  [1_500, 2],
  [-4, 0],
  [undefined, 0],
])("a clip of %p ms shows %i s", (ms, seconds) => {
  expect(highlightShownSeconds(ms)).toBe(seconds);
});
