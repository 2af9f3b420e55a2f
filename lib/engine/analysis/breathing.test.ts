import { Breathing } from "./breathing";
import { COLOURS } from "./sound";
import { type Shares, sharesOf } from "./soundKinds";

/** What is told of sounds that come a breath apart, each of another colour than the one before. */
function told(sounds: Partial<Shares>[]): string[] {
  const kinds: string[] = [];
  const breathing = new Breathing(({ kind }) => kinds.push(kind));
  sounds.forEach((shares, i) => {
    breathing.hear({
      startedMs: i * 4_000,
      endedMs: i * 4_000 + 1_000,
      shares: sharesOf((kind) => Math.log(shares[kind] ?? 0.001)),
      colour: new Float32Array(COLOURS).fill(i),
      prominence: 8,
    });
  });
  breathing.interrupt();
  return kinds;
}

const snore = { snore: 1 };
const mumble = { talk: 0.8, snore: 0.2 };

test.each([
  ["one snore alone is nothing", [snore], []],
  ["sure snores count though they sound unlike", [snore, snore], ["snore", "snore"]],
  ["a mumble alone is talk", [mumble], ["talk"]],
  ["a mumble between snores is a snore", [snore, snore, mumble, snore, snore], Array(5).fill("snore")],
  ["a cough between snores stays one", [snore, snore, { cough: 1 }, snore], ["snore", "snore", "cough"]],
])("%s", (_, sounds, expected) => {
  expect(told(sounds)).toEqual(expected);
});
