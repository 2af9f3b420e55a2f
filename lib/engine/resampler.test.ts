import { createResampler } from "./resampler";

/** How loud a tone still is after its way to 16 kHz, in pieces as a microphone delivers them. */
function heard(rate: number, tone: number): { level: number; seconds: number } {
  const resample = createResampler(rate);
  const chunks = Array.from({ length: 50 }, (_, chunk) => {
    const length = 128 * 30;
    const wave = (i: number) => Math.sin((2 * Math.PI * tone * (chunk * length + i)) / rate);
    return resample(Float32Array.from({ length }, (__, i) => wave(i))).slice();
  });
  const samples = chunks.flatMap((chunk) => [...chunk]).slice(200);
  const level = Math.sqrt((2 * samples.reduce((sum, sample) => sum + sample ** 2, 0)) / samples.length);
  return { level, seconds: (samples.length + 200) / 16_000 };
}

test.each([44_100, 48_000, 96_000])("brings %d Hz down without a seam, and folds nothing into the band", (rate) => {
  const tone = heard(rate, 3_000);
  expect(tone.level).toBeCloseTo(1, 2);
  expect(tone.seconds).toBeCloseTo((50 * 128 * 30) / rate, 2);
  expect(heard(rate, 10_000).level).toBeLessThan(0.01);
});
