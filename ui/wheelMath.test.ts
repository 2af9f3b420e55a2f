import {
  atClock,
  clampIndex,
  composeDay,
  dayBounds,
  dayParts,
  drumDistance,
  drumPlacement,
  flingRun,
  fromTwelveHour,
  loopCopies,
  loopDelta,
  minuteIndex,
  minuteValues,
  monthBounds,
  onDay,
  rubberBand,
  rubberBandClamp,
  rubberBandInverse,
  rubberBandUnclamp,
  snapIndex,
  toTwelveHour,
  wrapCentered,
  wrapIndex,
} from "./wheelMath";

test.each<[string, number, number]>([
  ["wraps backwards", wrapIndex(-1, 24), 23],
  ["wraps forwards", wrapIndex(25, 24), 1],
  ["wraps in an empty ring", wrapIndex(5, 0), 0],
  ["clamps at the last row", clampIndex(12, 10), 9],
  ["clamps in an empty list", clampIndex(4, 0), 0],
  ["turns the short way forwards", loopDelta(23, 1, 24), 2],
  ["turns the short way back", loopDelta(1, 23, 24), -2],
  ["half a turn goes forwards", loopDelta(12, 0, 24), 12],
  ["snaps halves up", snapIndex(20, 0), 1],
  ["snaps without a negative zero", snapIndex(-10, 0), 0],
  ["snaps ahead of a release", snapIndex(0, 1000), 2],
  ["shows less than was pulled", rubberBand(-100, 200), -43.137],
  ["finds the pull again", rubberBandInverse(rubberBand(100, 200), 200), 100],
  ["a caught stretch carries on", rubberBandUnclamp(rubberBandClamp(-70, 0, 400, 200), 0, 400, 200), -70],
  ["half a period away comes out below", wrapCentered(140, 280), -140],
  ["just past half a period", wrapCentered(141, 280), -139],
  ["a point beyond the drum is its edge", drumDistance(120, 96), (96 * Math.PI) / 2],
  ["a minute just before the hour", minuteIndex(58, minuteValues(5)), 0],
  ["a minute between two steps", minuteIndex(52, minuteValues(15)), 3],
  ["a tie goes to the later step", minuteIndex(45, [0, 30]), 0],
  ["noon", fromTwelveHour(0, true), 12],
  ["midnight", fromTwelveHour(12, false), 0],
  ["an afternoon hour made a morning one", fromTwelveHour(14, false), 2],
])("%s", (_, result, expected) => {
  expect(result).toBeCloseTo(expected, 2);
  expect(Object.is(result, -0)).toBe(false);
});

test("a stretch to the very edge stays finite", () => {
  expect(Number.isFinite(rubberBandInverse(250, 200))).toBe(true);
});

test("a fling runs until it is slow enough to snap, or into an end with speed to spare", () => {
  const free = flingRun(0, 1000);
  expect(free.end).toBeCloseTo(292.9, 1);
  expect(free.speedLeft).toBeCloseTo(120, 6);
  // The speed after that time, at 0.997 of it kept each millisecond.
  expect(1000 * 0.997 ** free.duration).toBeCloseTo(120, 6);
  const stopped = flingRun(100, -1000, 0, 400);
  expect(stopped.end).toBe(0);
  expect(-1000 * 0.997 ** stopped.duration).toBeCloseTo(stopped.speedLeft, 6);
});

test("short loops are laid about the drum often enough to fill it", () => {
  expect([1, 2, 3, 4, 5, 6, 7, 12, 60].map((rows) => loopCopies(rows))).toEqual([7, 4, 3, 2, 2, 2, 1, 1, 1]);
});

test("rows past a quarter turn are hidden", () => {
  expect(drumPlacement(150, 96).visible).toBe(true);
  expect(drumPlacement(151, 96)).toEqual({ angle: Math.PI / 2, offset: 96, visible: false });
});

test("steps that don't divide the hour count as one minute", () => {
  expect(minuteValues(15)).toEqual([0, 15, 30, 45]);
  expect([undefined, 0, -5, 2.5, 7, 45, 60].map((step) => minuteValues(step).length)).toEqual(Array(7).fill(60));
});

test("clock times keep their day", () => {
  expect([0, 12, 23, -1].map(toTwelveHour)).toEqual([
    { hour: 0, pm: false },
    { hour: 0, pm: true },
    { hour: 11, pm: true },
    { hour: 11, pm: true },
  ]);
  expect(atClock(new Date(2024, 1, 29, 23, 50, 12), 0, 50)).toEqual(new Date(2024, 1, 29, 0, 50));
});

test("three day wheels always give a valid day within bounds", () => {
  const min = { year: 2024, month: 3, day: 10 };
  expect(composeDay({ year: 2023, month: 2, day: 31 })).toEqual({ year: 2023, month: 2, day: 28 });
  expect(composeDay({ year: 2024, month: 13, day: 0 })).toEqual({ year: 2024, month: 12, day: 1 });
  expect(composeDay({ year: 2024, month: 3, day: 5 }, min)).toEqual(min);
  expect(dayBounds(2024, 2)).toEqual([1, 29]);
  expect(dayBounds(2024, 3, min, { year: 2024, month: 3, day: 4 })).toEqual([10, 10]);
  expect(monthBounds(2025, min, { year: 2025, month: 2, day: 1 })).toEqual([1, 2]);
});

test("another day keeps the time of day, also from the 31st into a short month", () => {
  const day = { year: 2025, month: 2, day: 28 };
  const moved = onDay(new Date(2025, 6, 31, 22, 45), day);
  expect(moved).toEqual(new Date(2025, 1, 28, 22, 45));
  expect(dayParts(moved)).toEqual(day);
});
