import { fitScale, shrunkSize } from "./fitText";

test.each([
  ["a text that is too wide shrinks at once to its box", 1, 200, 180, 0.9],
  ["and then stays", 0.9, 200, 180, 0.9],
  ["it grows back with its box, never beyond its size", 0.9, 200, 250, 1],
  ["and shrinks no further than it may", 1, 200, 100, 0.6],
  ["half a point is no reason to change", 1, 200, 199.6, 1],
])("%s", (_, scale, natural, box, fitted) => {
  expect(fitScale(scale, natural, box, 0.6)).toBeCloseTo(fitted);
});

test("letters that are drawn whole pixels wide fit as well", () => {
  const [letters, fontSize, box] = [4, 30, 114];
  const size = shrunkSize(fontSize, fitScale(1, letters * fontSize, box, 0.6));
  expect(letters * Math.round(size)).toBeLessThanOrEqual(box);
});
