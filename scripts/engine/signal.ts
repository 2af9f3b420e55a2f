import { SAMPLE_RATE } from "@/lib/engine/types";

/** Numbers from 0 to 1 that are the same in every run. */
export type Chance = () => number;

export function seeded(seed: number): Chance {
  let state = (seed * 2_654_435_761) >>> 0;
  return () => {
    state = (state + 0x6d2b79f5) >>> 0;
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 4_294_967_296;
  };
}

export const between = (chance: Chance, low: number, high: number) => low + (high - low) * chance();
export const oneOf = <T>(chance: Chance, things: readonly T[]): T => things[Math.floor(chance() * things.length)]!;
/** Evenly spread on a logarithmic scale, as pitches and lengths are. */
export const scaled = (chance: Chance, low: number, high: number) => low * (high / low) ** chance();
export const silence = (seconds: number) => new Float32Array(Math.max(1, Math.round(seconds * SAMPLE_RATE)));
export const decibels = (level: number) => 10 ** (level / 20);

export function addTo(target: Float32Array, sound: Float32Array, seconds: number, gain = 1): void {
  const start = Math.round(seconds * SAMPLE_RATE);
  const end = Math.min(sound.length, target.length - start);
  for (let i = Math.max(0, -start); i < end; i++) target[start + i]! += sound[i]! * gain;
}

export function hiss(seconds: number, chance: Chance): Float32Array {
  return silence(seconds).map(() => chance() + chance() + chance() - 1.5);
}

/** A resonance of the throat or of a box: a peak of `width` Hz around `frequency`. */
export function resonate(sound: Float32Array, frequency: number, width: number): Float32Array {
  const radius = Math.exp((-Math.PI * width) / SAMPLE_RATE);
  const turn = 2 * radius * Math.cos((2 * Math.PI * Math.min(frequency, 7_600)) / SAMPLE_RATE);
  const gain = (1 - radius) * Math.sqrt(1 - radius * Math.cos((4 * Math.PI * frequency) / SAMPLE_RATE) + radius);
  let one = 0;
  let two = 0;
  return sound.map((sample) => {
    const now = sample * gain + turn * one - radius * radius * two;
    two = one;
    one = now;
    return now;
  });
}

export function dull(sound: Float32Array, frequency: number): Float32Array {
  const pace = 1 - Math.exp((-2 * Math.PI * frequency) / SAMPLE_RATE);
  let value = 0;
  return sound.map((sample) => (value += (sample - value) * pace));
}

export function sharpen(sound: Float32Array, frequency: number): Float32Array {
  const low = dull(sound, frequency);
  return sound.map((sample, i) => sample - low[i]!);
}

export function shape(sound: Float32Array, envelope: (share: number, seconds: number) => number): Float32Array {
  return sound.map((sample, i) => sample * envelope(i / sound.length, i / SAMPLE_RATE));
}

export function level(sound: Float32Array): number {
  let sum = 0;
  for (const sample of sound) sum += sample * sample;
  return Math.sqrt(sum / sound.length) + 1e-9;
}

/** Changes how a sound was recorded: another distance, another microphone, another room. */
export function elsewhere(sound: Float32Array, chance: Chance): Float32Array {
  const speed = scaled(chance, 0.87, 1.15);
  let copy: Float32Array = new Float32Array(Math.floor((sound.length - 1) / speed)).map((_, i) => {
    const at = i * speed;
    const whole = Math.floor(at);
    return sound[whole]! + (sound[whole + 1]! - sound[whole]!) * (at - whole);
  });
  const tilt = between(chance, -0.8, 0.8);
  const low = dull(copy, scaled(chance, 400, 2_500));
  copy = copy.map((sample, i) => (tilt > 0 ? sample - low[i]! * tilt : sample * (1 + tilt) - low[i]! * tilt));
  if (chance() < 0.3) copy = dull(copy, scaled(chance, 2_500, 7_000));
  const echo = chance() < 0.6 ? between(chance, 0.05, 0.45) : 0;
  if (!echo) return copy;
  const wet = silence(copy.length / SAMPLE_RATE + 0.4);
  for (const delay of [0.0297, 0.0371, 0.0411, 0.0437, 0.0053]) {
    const steps = Math.round(delay * between(chance, 0.8, 1.2) * SAMPLE_RATE);
    const line = new Float32Array(wet.length);
    const keep = 0.001 ** (delay / between(chance, 0.15, 0.6));
    for (let i = steps; i < line.length; i++) line[i] = (copy[i - steps] ?? 0) + line[i - steps]! * keep;
    addTo(wet, line, 0, echo / 2);
  }
  addTo(wet, copy, 0);
  return wet;
}

/** Lays a sound into a scene, `above` decibels over the power of the background there. */
export function lay(scene: Float32Array, sound: Float32Array, seconds: number, room: number, above: number): void {
  addTo(scene, sound, seconds, (room * decibels(above)) / activeLevel(sound));
}

/** The level while it is heard: pauses don't count. */
function activeLevel(sound: Float32Array): number {
  const step = SAMPLE_RATE / 50;
  const powers: number[] = [];
  for (let at = 0; at + step <= sound.length; at += step) powers.push(level(sound.subarray(at, at + step)) ** 2);
  const loudest = Math.max(...powers, 1e-12);
  const heard = powers.filter((power) => power > loudest / 100);
  return Math.sqrt(heard.reduce((sum, power) => sum + power, 0) / Math.max(1, heard.length)) + 1e-9;
}
