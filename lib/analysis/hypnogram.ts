import type { SleepEvent, SleepEventKind } from "@/lib/night/types";

import type { Stage, StageSegment } from "./stages";

/** Even a stage of a few seconds stays visible. */
const MIN_BAR_WIDTH = 2;

export type StageBar = { stage: Stage; x: number; width: number };
export type EventMark = { kind: SleepEventKind; x: number };

/** Places stages and events on a strip `width` wide that spans the night from `from` to `to`. */
export function hypnogramShapes(
  { intervals, events, from, to }: HypnogramNight,
  width: number,
): { bars: StageBar[]; marks: EventMark[] } {
  const span = Math.max(1, to - from);
  const place = (at: number) => ((at - from) / span) * width;

  // A watch may be worn longer than the phone listened.
  const bars = intervals.flatMap(({ stage, start, end }): StageBar[] => {
    if (end <= from || start >= to) return [];
    const x = place(Math.max(from, start));
    const length = Math.max(MIN_BAR_WIDTH, place(Math.min(to, end)) - x);
    return [{ stage, x: Math.min(x, width - length), width: length }];
  });
  const marks = events.flatMap(({ kind, startedAt }): EventMark[] => {
    const at = Date.parse(startedAt);
    return at >= from && at <= to ? [{ kind, x: place(at) }] : [];
  });
  return { bars, marks };
}

export type HypnogramNight = {
  intervals: readonly StageSegment[];
  events: readonly SleepEvent[];
  /** The night, in epoch milliseconds. */
  from: number;
  to: number;
};
