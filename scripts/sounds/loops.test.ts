import { readdirSync, readFileSync, statSync } from "node:fs";
import { join } from "node:path";

import { loudness } from "./loudness";
import { decodeWav } from "./wav";

const FOLDER = join(__dirname, "../../assets/sounds");
const LOOPS = readdirSync(FOLDER).filter((file) => file !== "alarm.wav");
const LONG = ["rain.wav", "ocean.wav", "storm.wav", "fire.wav", "birds.wav", "crickets.wav"];

const read = (file: string) => decodeWav(readFileSync(join(FOLDER, file)));

const power = (samples: Float64Array) => samples.reduce((sum, sample) => sum + sample * sample, 0) / samples.length;

/** The last and the first tenth of a second as they meet when the loop wraps. */
function seamOf(samples: Float64Array, sampleRate: number): Float64Array {
  const half = sampleRate / 10;
  return Float64Array.from([...samples.subarray(-half), ...samples.subarray(0, half)]);
}

/** How sharply the wave bends at each sample: a click bends it far more than the sound around does. */
const bends = (samples: Float64Array) =>
  samples.slice(1, -1).map((sample, index) => samples[index]! - 2 * sample + samples[index + 2]!);

test("the loudness of a full-scale tone is the one the standard gives", () => {
  const tone = new Float64Array(48000 * 2).map((_, index) => Math.sin((2 * Math.PI * 997 * index) / 48000));
  expect(loudness(tone, 48000)).toBeCloseTo(-3.01, 1);
});

test("there are twelve loops, light enough to ship", () => {
  expect(LOOPS).toHaveLength(12);
  const bytes = LOOPS.reduce((sum, file) => sum + statSync(join(FOLDER, file)).size, 0);
  expect(bytes).toBeLessThan(16_000_000);
});

describe.each(LOOPS)("%s", (file) => {
  const { samples, sampleRate } = read(file);

  test("wraps without a click or a gap", () => {
    const seam = seamOf(samples, sampleRate);
    const bend = bends(seam);
    const middle = bend.subarray(bend.length / 2 - 3, bend.length / 2 + 3);
    expect(Math.max(...middle.map(Math.abs))).toBeLessThan(4.5 * Math.sqrt(power(bend)));

    const blocks = Array.from({ length: Math.floor(samples.length / seam.length) }, (_, index) =>
      power(samples.subarray(index * seam.length, (index + 1) * seam.length)),
    );
    expect(power(seam)).toBeGreaterThan(Math.min(...blocks) / 4);
  });

  test("is as loud as the others and never clips", () => {
    expect(Math.abs(loudness(samples, sampleRate) + 23)).toBeLessThan(1);
    expect(samples.every((sample) => Math.abs(sample) < 0.95)).toBe(true);
  });

  test("lasts whole seconds, and long enough to hide its pattern", () => {
    const seconds = samples.length / sampleRate;
    expect(Number.isInteger(seconds)).toBe(true);
    expect(seconds).toBeGreaterThanOrEqual(LONG.includes(file) ? 30 : 12);
  });
});
