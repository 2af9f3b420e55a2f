import type { TextKey, TranslationKey } from "@/i18n/translate";
import { clamp } from "@/lib/numbers/clamp";

type Point = readonly [x: number, y: number];

/** The chart's own box, in points; y grows downwards. */
export const HYPNOGRAM_BOX = { width: 334, height: 220 } as const;

export const HYPNOGRAM: readonly Point[] = [
  [16, 70],
  [60, 70],
  [60, 120],
  [96, 120],
  [96, 160],
  [130, 160],
  [130, 120],
  [160, 120],
  [160, 80],
  [186, 80],
  [186, 130],
  [214, 130],
  [214, 170],
  [238, 170],
  [238, 120],
  [262, 120],
  [262, 84],
  [286, 84],
  [286, 60],
  [318, 60],
];

export type HypnogramPin = { label: TranslationKey; x: number; y: number; delay: number };

export const HYPNOGRAM_PINS: readonly HypnogramPin[] = [
  { label: "lfxPinTurn", x: 92, y: 120, delay: 1300 },
  { label: "lfxPinSnore", x: 174, y: 80, delay: 2000 },
  { label: "lfxPinTalk", x: 250, y: 120, delay: 2600 },
];

export type SampleFact = { value: number; text: TextKey; label: TranslationKey };

export const SAMPLE_FACTS: readonly SampleFact[] = [
  { value: 5, text: "lfxFactCycles", label: "lfxFactCyclesLabel" },
  { value: 14, text: "lfxFactMinutes", label: "lfxFactMinutesLabel" },
  { value: 92, text: "lfxFactQuiet", label: "lfxFactQuietLabel" },
];

export const FACT_ROLL = { delay: 2600, duration: 1300 } as const;
export const TRACE_TIMING = { delay: 300, duration: 3200 } as const;

/** One straight piece of a trace; `start` and `end` are fractions of the whole trace's length. */
export type TraceSegment = { x1: number; y1: number; x2: number; y2: number; start: number; end: number };

export function traceSegments(points: readonly Point[]): TraceSegment[] {
  const pieces = points.slice(1).map(([x2, y2], index) => {
    const [x1, y1] = points[index] ?? [x2, y2];
    return { x1, y1, x2, y2, length: Math.hypot(x2 - x1, y2 - y1) };
  });
  const total = pieces.reduce((sum, { length }) => sum + length, 0);
  if (total === 0) return [];
  let drawn = 0;
  return pieces.map(({ length, ...piece }) => {
    const start = drawn / total;
    drawn += length;
    return { ...piece, start, end: drawn / total };
  });
}

/** How much of one piece is drawn once the trace has come to the fraction `t`. */
export function segmentDrawn({ start, end }: TraceSegment, t: number): number {
  "worklet";
  if (end === start) return t >= end ? 1 : 0;
  return clamp((t - start) / (end - start), 0, 1);
}

export function pointAlong(segments: readonly TraceSegment[], t: number): { x: number; y: number } {
  "worklet";
  const clamped = clamp(t, 0, 1);
  let segment = segments[segments.length - 1];
  for (const candidate of segments) {
    if (candidate.end >= clamped) {
      segment = candidate;
      break;
    }
  }
  if (!segment) return { x: 0, y: 0 };
  const k = segment.end === segment.start ? 1 : segmentDrawn(segment, clamped);
  return { x: segment.x1 + (segment.x2 - segment.x1) * k, y: segment.y1 + (segment.y2 - segment.y1) * k };
}
