import { transform } from "./fourier";
import type { Random } from "./random";

export const SAMPLE_RATE = 22050;

/**
 * A sound on a ring: after its last sample comes its first. Everything here writes and filters around the ring,
 * so a finished loop has no seam to hide. Lengths are whole seconds, which stay whole samples at any device's rate.
 */
export type Loop = Float64Array;

/** Points of a curve over frequency: [hertz, decibels], rising in frequency. */
export type Spectrum = readonly (readonly [number, number])[];

export const decibels = (value: number) => 10 ** (value / 20);

export const silence = (seconds: number): Loop => new Float64Array(Math.round(seconds * SAMPLE_RATE));

export function mix(...layers: (readonly [Loop, number])[]): Loop {
  const sum = new Float64Array(layers[0]?.[0].length ?? 0);
  for (const [layer, level] of layers) {
    const gain = decibels(level);
    for (let index = 0; index < sum.length; index++) sum[index]! += gain * layer[index]!;
  }
  return sum;
}

export const shapeBy = (loop: Loop, curve: Loop): Loop => loop.map((sample, index) => sample * curve[index]!);

/** Filters around the ring: a short kernel colours a sound, a long one gives it a room. */
export function convolve(loop: Loop, kernel: Float64Array): Loop {
  const size = 2 ** Math.ceil(Math.log2(kernel.length * 2 + 8192));
  const block = size - kernel.length + 1;
  const kernelReal = new Float64Array(size);
  const kernelImaginary = new Float64Array(size);
  kernelReal.set(kernel);
  transform(kernelReal, kernelImaginary);
  const result = new Float64Array(loop.length);
  for (let start = 0; start < loop.length; start += block) {
    const real = new Float64Array(size);
    const imaginary = new Float64Array(size);
    real.set(loop.subarray(start, start + block));
    transform(real, imaginary);
    for (let bin = 0; bin < size; bin++) {
      const re = real[bin]! * kernelReal[bin]! - imaginary[bin]! * kernelImaginary[bin]!;
      imaginary[bin] = real[bin]! * kernelImaginary[bin]! + imaginary[bin]! * kernelReal[bin]!;
      real[bin] = re;
    }
    transform(real, imaginary, true);
    for (let index = 0; index < size; index++) {
      result[(start + index) % loop.length]! += real[index]! / size;
    }
  }
  return result;
}

function levelAt(spectrum: Spectrum, hertz: number): number {
  const after = spectrum.findIndex(([frequency]) => frequency >= hertz);
  const [highFrequency, highLevel] = spectrum.at(after)!;
  if (after <= 0) return highLevel;
  const [lowFrequency, lowLevel] = spectrum[after - 1]!;
  const share = Math.log(hertz / lowFrequency) / Math.log(highFrequency / lowFrequency);
  return lowLevel + share * (highLevel - lowLevel);
}

export function colour(loop: Loop, spectrum: Spectrum): Loop {
  const size = 4096;
  const real = new Float64Array(size);
  for (let bin = 1; bin <= size / 2; bin++) {
    real[bin] = real[size - bin] = decibels(levelAt(spectrum, (bin * SAMPLE_RATE) / size));
  }
  transform(real, new Float64Array(size), true);
  const kernel = real.map((_, index) => {
    const window = 0.5 - 0.5 * Math.cos((2 * Math.PI * index) / size);
    return (real[(index + size / 2) % size]! * window) / size;
  });
  return convolve(loop, kernel);
}

/** The sound at a root mean square of 1. */
export function even(loop: Loop): Loop {
  const power = loop.reduce((sum, sample) => sum + sample * sample, 0) / loop.length;
  return loop.map((sample) => sample / Math.sqrt(power));
}

/** Noise with the given colour, at a root mean square of 1. */
export const noise = (random: Random, seconds: number, spectrum: Spectrum): Loop =>
  even(
    colour(
      silence(seconds).map(() => random.normal()),
      spectrum,
    ),
  );

/** A gain that wanders slowly by about `depth` decibels, changing no faster than `hertz`. */
export function drift(random: Random, seconds: number, hertz: number, depth: number): Loop {
  const fastest = Math.max(1, Math.floor(hertz * seconds));
  const waves = Array.from({ length: 7 }, () => ({
    turns: 1 + Math.floor(random.next() * fastest),
    phase: random.between(0, 2 * Math.PI),
  }));
  const curve = silence(seconds);
  return curve.map((_, index) => {
    const turn = (2 * Math.PI * index) / curve.length;
    const sum = waves.reduce((total, { turns, phase }) => total + Math.sin(turn * turns + phase), 0);
    return decibels((depth * sum) / Math.sqrt(waves.length / 2));
  });
}

/** Moments all around the ring with gaps as `gap` draws them, stretched a little so that the last one closes it. */
export function momentsAround(seconds: number, gap: () => number): number[] {
  const moments: number[] = [];
  let end = 0;
  while (end < seconds) {
    moments.push(end);
    end += gap();
  }
  return moments.map((moment) => (moment * seconds) / end);
}

/** Adds `length` seconds of a sound that begins at `at`; what passes the end goes on at the start. */
export function place(loop: Loop, at: number, length: number, sampleAt: (time: number) => number): void {
  const first = Math.round(at * SAMPLE_RATE);
  const count = Math.ceil(length * SAMPLE_RATE);
  for (let index = 0; index < count; index++) {
    const position = (((first + index) % loop.length) + loop.length) % loop.length;
    loop[position]! += sampleAt(index / SAMPLE_RATE);
  }
}

/** One small resonant knock: a drop, a crackle. `ring` is the time in seconds until it is loudest. */
export function knock(loop: Loop, at: number, hertz: number, ring: number, gain: number, phase = 0): void {
  place(loop, at, ring * 10, (time) => {
    const swing = time / ring;
    return gain * swing * Math.exp(1 - swing) * Math.sin(2 * Math.PI * hertz * time + phase);
  });
}

/** A room or a landscape: what comes back of a sound, fading by 60 decibels in `seconds`. */
export function echoes(random: Random, seconds: number, spectrum: Spectrum): Float64Array {
  const tail = noise(random, Math.ceil(seconds), spectrum).subarray(0, Math.round(seconds * SAMPLE_RATE));
  const scale = Math.sqrt(tail.length / 14);
  return tail.map((sample, index) => {
    const onset = Math.min(1, index / (0.02 * SAMPLE_RATE));
    return (sample * onset * Math.exp((-6.9 * index) / tail.length)) / scale;
  });
}

/** The middle of the window with the least energy among `count` windows from `start` on. */
function quietest(loop: Loop, start: number, count: number, window: number): number {
  const power = (index: number) => loop[index % loop.length]! ** 2;
  let energy = 0;
  for (let index = 0; index < window; index++) energy += power(start + index);
  let least = energy;
  let best = start;
  for (let index = start + 1; index < start + count; index++) {
    energy += power(index + window - 1) - power(index - 1);
    if (energy < least) {
      least = energy;
      best = index;
    }
  }
  return (best + window / 2) % loop.length;
}

/**
 * Turns the ring so that playing starts, and later wraps, where it is quietest. Players that change the sample rate
 * take the file's ends for silence: next to nothing may sound there, or they add a click of their own.
 */
export function startQuietly(loop: Loop): Loop {
  const pause = SAMPLE_RATE / 5;
  const middle = quietest(loop, 0, loop.length, pause);
  const start = quietest(loop, middle + loop.length - pause / 2, pause, 32);
  return loop.map((_, index) => loop[(index + start) % loop.length]!);
}
