import { createNetwork } from "./network";

test("slides over rows with silence beyond the ends, then weighs their mean, the highest and the circumstances", () => {
  const network = createNetwork({
    // Two columns, three rows at a time: enough inputs for the loop that takes four at once, and for its rest.
    sliding: [{ width: 3, stride: 2, weights: [[2, 4, 6, 8, 10, -12]], units: [0.5], offsets: [1] }],
    summing: [
      {
        weights: [
          [1, 0, 0],
          [0, 1, 0],
          [0, 0, -1],
        ],
        units: [1, 1, 1],
        offsets: [0, 0, 0],
      },
    ],
  });
  // Around the rows 0, 2 and 4 the sums are -22 (which counts as 0), 22 and 20.
  const picture = Float32Array.from([1, 1, 0, 5, 1, 1, 2, 1, 1, 3]);
  expect([...network(picture, [7])]).toEqual([expect.closeTo(14), 22, -7]);
});
