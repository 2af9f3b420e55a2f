import { alignTimes } from "./eveningClock";

test.each<[name: string, times: number[], aligned: number[]]>([
  ["usual nights", [300, 420, 250, 700], [300, 420, 250, 700]],
  ["both sides of 18:00", [5, 1_430, 0], [1_445, 1_430, 1_440]],
  ["one sleep by day among nights", [300, 1_200, 330], [1_740, 1_200, 1_770]],
  ["no night", [], []],
])("%s lie side by side", (_, times, aligned) => {
  expect(alignTimes(times)).toEqual(aligned);
});
