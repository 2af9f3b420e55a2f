import { trendDelta } from "./averages";

test.each<[values: (number | null)[], delta: number | null]>([
  [[80], null],
  [[null, 80, NaN], null],
  [[null, 80, 70, 75], 8],
  [[10, 1, 1, 1, 1, 1, 1, 1, 900], 9],
])("of %j the latest is %p away from the usual", (values, delta) => {
  expect(trendDelta(values)).toBe(delta);
});
