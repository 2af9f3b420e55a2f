import { MINUTE } from "@/lib/time/durations";

import { hypnogramShapes } from "./hypnogram";
import type { StageSegment } from "./stages";

const from = Date.parse("2026-03-28T22:00:00Z");
// Eight hours long, over a clock change: one point a minute.
const to = from + 480 * MINUTE;
const at = (minute: number) => from + minute * MINUTE;
const stage = (start: number, end: number): StageSegment => ({ stage: "deep", start: at(start), end: at(end) });
const event = (minute: number | null) => ({
  kind: "snore" as const,
  startedAt: minute === null ? "?" : new Date(at(minute)).toISOString(),
  durationMs: 1000,
  confidence: 1,
});

test.each<[what: string, interval: StageSegment, bar: { x: number; width: number } | null]>([
  ["lies where it was", stage(60, 90), { x: 60, width: 30 }],
  ["stays visible when it lasted ten seconds", stage(60, 60 + 1 / 6), { x: 60, width: 2 }],
  ["stays visible at the very end", stage(480 - 1 / 6, 480), { x: 478, width: 2 }],
  ["is cut where the phone began to listen", stage(-30, 10), { x: 0, width: 10 }],
  ["is cut where the phone stopped", stage(470, 600), { x: 470, width: 10 }],
  ["is left out when it was over before", stage(-30, 0), null],
])("a stage %s", (_, interval, bar) => {
  const { bars } = hypnogramShapes({ intervals: [interval], events: [], from, to }, 480);
  expect(bars.map(({ x, width }) => ({ x: Math.round(x), width: Math.round(width) }))).toEqual(bar ? [bar] : []);
});

test("events show from the first moment to the last, and no others", () => {
  const events = [-1, 0, 480, 481, null].map(event);
  const { marks } = hypnogramShapes({ intervals: [], events, from, to }, 480);
  expect(marks.map(({ x }) => x)).toEqual([0, 480]);
  expect(hypnogramShapes({ intervals: [], events, from: to, to: from }, 480).marks).toEqual([]);
});
