import { restingHeight, seamDelay, springCurve, stackDuration, stackFrames, stackProgress } from "./stackMath";

const sizes = [
  { header: 60, full: 200 },
  { header: 60, full: 150 },
  { header: 60, full: 120 },
];

test("seams follow one another down on opening and up on closing", () => {
  expect([0, 1, 2, 5].map(stackDuration)).toEqual([0, 0, 460, 700]);
  expect([1, 2, 3, 4].map((seam) => seamDelay(seam, 5, true))).toEqual([0, 80, 160, 240]);
  expect([1, 2, 3, 4].map((seam) => seamDelay(seam, 5, false))).toEqual([240, 160, 80, 0]);
});

test("a resting stack shows headers, an open one whole cards with gaps", () => {
  expect(restingHeight(sizes, false)).toBe(240);
  expect(restingHeight(sizes, true)).toBe(490);
  expect(restingHeight([], true)).toBe(0);
  expect(stackFrames(sizes, [0, 0, 0]).frames).toEqual([
    { top: 0, height: 84 },
    { top: 60, height: 84 },
    { top: 120, height: 120 },
  ]);
  expect(stackFrames([{ header: 60, full: 70 }, sizes[1]!], [0, 0]).frames[0]).toEqual({ top: 0, height: 70 });
});

test("a closing seam swings back without hiding a header or lifting the card below", () => {
  expect(springCurve(0.303)).toBeCloseTo(1.0903, 3);
  const [, swung] = stackProgress(139, [1, 1], 0, 2);
  expect(swung).toBeCloseTo(-0.09, 2);
  const { frames } = stackFrames([{ header: 60, full: 500 }, sizes[1]!], [0, swung!]);
  expect(frames).toEqual([
    { top: 0, height: 60 },
    { top: 60, height: 150 },
  ]);
});

test("a turn in mid-move starts from where each seam stands", () => {
  const opening = stackProgress(200, [0, 0, 0], 1, 3);
  expect(stackProgress(0, opening, 0, 3).slice(1)).toEqual(opening.slice(1));
  expect(stackProgress(stackDuration(3), opening, 0, 3)).toEqual([0, 0, 0]);
  // A card that joins an open stack is open at once.
  expect(stackProgress(0, [1, 1], 1, 3)).toEqual([1, 1, 1]);
});
