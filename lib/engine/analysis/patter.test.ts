/*
 * Feeds thirty equal sounds to a fresh `Patter` and checks which kinds of sound it keeps counting
 * as large drops.
 */
import { Patter } from "./patter";

/** How many large drops are remembered after thirty such sounds. */
function dropsAfter(prominence: number, frames: number, everySeconds: number): number {
  const patter = new Patter();
  // Starting at 200 s, five memory spans in, fades the initial 2 to about 0.01.
  const told = Array.from({ length: 30 }, (_, i) =>
    patter.dropsBefore({ prominence, first: 0, last: frames }, (200 + i * everySeconds) * 1_000),
  );
  return Math.expm1(told.at(-1)![1]!);
}

it("takes faint sounds by the dozen for rain, but neither rare nor distinct ones nor faint snores", () => {
  expect(dropsAfter(10, 5, 3)).toBeGreaterThan(10);
  expect(dropsAfter(10, 5, 60)).toBeLessThan(1);
  expect(dropsAfter(30, 5, 3)).toBeLessThan(1);
  expect(dropsAfter(5, 50, 4)).toBeLessThan(1);
});
