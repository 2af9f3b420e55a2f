import { scoreNight } from "@/lib/night/nightScore";
import { DAY, HOUR } from "@/lib/time/durations";

import { listenSince } from "./deskNight";

const EVENING = Date.parse("2026-03-04T22:00:00Z");

test("each evening has a good night of its own, and no hour of it is like the next", () => {
  const nights = Array.from({ length: 30 }, (_, day) => {
    const startedAt = EVENING + day * DAY;
    return listenSince(startedAt, startedAt + 7.5 * HOUR)({ v2: false, background: false }).finish();
  });
  for (const { sleepMs, eventCounts, events, ...extras } of nights) {
    expect(scoreNight(sleepMs, eventCounts, extras).score).toBeGreaterThan(75);
    expect(new Set(events.map(({ startedMs }) => startedMs % HOUR)).size).toBe(events.length);
    expect(events.every(({ startedMs, durationMs }) => startedMs + durationMs < 7.5 * HOUR)).toBe(true);
  }
  expect(new Set(nights.map(({ events }) => JSON.stringify(events))).size).toBe(nights.length);
});
