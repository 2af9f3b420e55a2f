import {
  clampBeat,
  clockProgress,
  clockRemaining,
  glowIndex,
  pauseClock,
  resumeClock,
  segmentFill,
  startClock,
} from "./launchStory";
import { pointAlong, segmentDrawn, traceSegments } from "./sampleNight";

test("a beat that was held goes on with the time it had left", () => {
  const held = pauseClock(startClock(1, 0), 1000);
  expect(clockRemaining(held, 60_000)).toBe(5000);
  expect(clockRemaining(resumeClock(held, 60_000), 61_000)).toBe(4000);
  expect(clockProgress(held, 60_000)).toBeCloseTo(1 / 6);
  expect(clockRemaining(startClock(3, 0), 10)).toBeNull();
});

test("beats out of range are brought back into the story", () => {
  expect([2.9, -1, 99, NaN].map(clampBeat)).toEqual([2, 0, 6, 0]);
});

test("the bar fills up to the beat that shows", () => {
  const bar = (beat: number, goal = false) => [0, 1, 2, 3, 4, 5, 6].map((index) => segmentFill(index, beat, goal));
  expect(bar(2)).toEqual([1, 1, null, 0, 0, 0, 0]);
  expect(bar(3)[3]).toBe(0.45);
  expect(bar(3, true)[3]).toBe(1);
  expect(bar(6)[6]).toBe(1);
});

test("the sky takes the goal's glow once there is one", () => {
  expect([glowIndex(2, "energy"), glowIndex(3, null), glowIndex(3, "energy"), glowIndex(6, "regular")]).toEqual([
    1, 1, 0, 3,
  ]);
});

test("a trace is drawn by its length", () => {
  const segments = traceSegments([
    [0, 0],
    [30, 0],
    [30, 0],
    [30, 10],
  ]);
  expect(pointAlong(segments, 0.5)).toEqual({ x: 20, y: 0 });
  expect(pointAlong(segments, 2)).toEqual({ x: 30, y: 10 });
  expect(segments.map((segment) => segmentDrawn(segment, 0.75))).toEqual([1, 1, 0]);
  expect(traceSegments([[5, 5]])).toEqual([]);
  expect(pointAlong([], 0.5)).toEqual({ x: 0, y: 0 });
});
