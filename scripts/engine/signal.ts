import { HOP } from "@/lib/engine/analysis/spectrum";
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
export const upTo = (chance: Chance, most: number) => 1 + Math.floor(chance() * most);
export const silence = (seconds: number) => new Float32Array(Math.max(1, Math.round(seconds * SAMPLE_RATE)));
export const decibels = (level: number) => 10 ** (level / 20);

export function addTo(target: Float32Array, sound: Float32Array, seconds: number, gain = 1): void {
  const start = Math.round(seconds * SAMPLE_RATE);
  const end = Math.min(sound.length, target.length - start);
  for (let i = Math.max(0, -start); i < end; i++) target[start + i]! += sound[i]! * gain;
}

/** Adds a sound so that its level there is `loudness`. */
export function mixIn(target: Float32Array, sound: Float32Array, seconds: number, loudness: number): void {
  addTo(target, sound, seconds, loudness / level(sound));
}

export function hiss(seconds: number, chance: Chance): Float32Array {
  const sound = silence(seconds);
  // Lessons need hours of hiss, so it has a quicker chance of its own: two halves of one number make a sample.
  let state = Math.floor(chance() * 2 ** 31) | 1;
  for (let i = 0; i < sound.length; i++) {
    state ^= state << 13;
    state ^= state >>> 17;
    state ^= state << 5;
    sound[i] = ((state >> 16) + ((state << 16) >> 16)) / 53_500;
  }
  return sound;
}

/** Samples after which what changes slowly is reckoned anew. */
const STEP = 8;

/** A resonance of the throat or of a box: a peak of `width` Hz around `frequency`, which may glide to `until`. */
export function resonate(sound: Float32Array, frequency: number, width: number, until = frequency): Float32Array {
  const result = new Float32Array(sound.length);
  const radius = Math.exp((-Math.PI * width) / SAMPLE_RATE);
  const gain = (1 - radius * radius) / 2;
  const step = until === frequency ? sound.length : 8 * STEP;
  let [one, two, last, earlier] = [0, 0, 0, 0];
  for (let from = 0; from < sound.length; from += step) {
    const now = Math.min(frequency + ((until - frequency) * from) / sound.length, 7_700);
    const turn = 2 * radius * Math.cos((2 * Math.PI * now) / SAMPLE_RATE);
    for (let i = from, end = Math.min(sound.length, from + step); i < end; i++) {
      const value = (sound[i]! - earlier) * gain + turn * one - radius * radius * two + 1e-20;
      earlier = last;
      last = sound[i]!;
      two = one;
      result[i] = one = value;
    }
  }
  return result;
}

export function dull(sound: Float32Array, frequency: number): Float32Array {
  const result = new Float32Array(sound.length);
  const pace = 1 - Math.exp((-2 * Math.PI * frequency) / SAMPLE_RATE);
  for (let i = 0, value = 0; i < sound.length; i++) result[i] = value += (sound[i]! - value) * pace + 1e-20;
  return result;
}

export function sharpen(sound: Float32Array, frequency: number): Float32Array {
  const result = dull(sound, frequency);
  for (let i = 0; i < sound.length; i++) result[i] = sound[i]! - result[i]!;
  return result;
}

export function shape(sound: Float32Array, envelope: (share: number, seconds: number) => number): Float32Array {
  const result = new Float32Array(sound.length);
  let gain = envelope(0, 0);
  for (let from = 0; from < sound.length; from += STEP) {
    const end = Math.min(sound.length, from + STEP);
    const slope = (envelope(end / sound.length, end / SAMPLE_RATE) - gain) / (end - from);
    for (let i = from; i < end; i++) result[i] = sound[i]! * (gain += slope);
  }
  return result;
}

/** An envelope that rises until `top` and falls to the end; the higher `edge`, the longer it stays at full height. */
export const swell =
  (top: number, edge = 1) =>
  (share: number) =>
    Math.max(0, Math.min(1, edge * (share < top ? share / top : (1 - share) / (1 - top))));

/** An envelope that wanders by up to `depth` decibels either way, about `rate` times a second. */
export function wander(chance: Chance, rate: number, depth: number) {
  const gains: number[] = [];
  return (_: number, seconds: number) => {
    const whole = Math.floor(seconds * rate);
    while (gains.length < whole + 2) gains.push(decibels(between(chance, -depth, depth)));
    return gains[whole]! + (gains[whole + 1]! - gains[whole]!) * (seconds * rate - whole);
  };
}

/** Beats of the vocal folds, the soft palate or a hinge: each one a little off in time and strength. */
export function pulses(seconds: number, pitch: (share: number) => number, unevenness: number, chance: Chance) {
  const sound = silence(seconds);
  for (let at = 0; at < sound.length - 1;) {
    const strength = 1 - unevenness * chance();
    const whole = Math.floor(at);
    sound[whole]! += strength * (1 - (at - whole));
    sound[whole + 1]! += strength * (at - whole);
    at += (SAMPLE_RATE / pitch(at / sound.length)) * (1 + (chance() - 0.5) * unevenness * 0.5);
  }
  return sound;
}

export function level(sound: Float32Array): number {
  let sum = 0;
  for (let i = 0; i < sound.length; i++) sum += sound[i]! * sound[i]!;
  return Math.sqrt(sum / sound.length) + 1e-9;
}

/** The power of each of the engine's frames. */
export const powersOf = (sound: Float32Array) =>
  Array.from({ length: Math.ceil(sound.length / HOP) }, (_, i) => level(sound.subarray(i * HOP, (i + 1) * HOP)) ** 2);

/** Played faster or slower, and so higher or lower. */
export function atSpeed(sound: Float32Array, speed: number): Float32Array {
  const result = new Float32Array(Math.max(1, Math.floor((sound.length - 1) / speed)));
  for (let i = 0; i < result.length; i++) {
    const whole = Math.floor(i * speed);
    result[i] = sound[whole]! + (sound[whole + 1]! - sound[whole]!) * (i * speed - whole);
  }
  return result;
}

/** Lays a sound into a scene, `above` decibels over the power of the background there. */
export function lay(scene: Float32Array, sound: Float32Array, seconds: number, room: number, above: number): void {
  addTo(scene, sound, seconds, (room * decibels(above)) / activeLevel(sound));
}

/** The level while it is heard: pauses don't count. */
function activeLevel(sound: Float32Array): number {
  const powers = powersOf(sound).slice(0, Math.floor(sound.length / HOP));
  const loudest = Math.max(...powers, 1e-12);
  const heard = powers.filter((power) => power > loudest / 100);
  return Math.sqrt(heard.reduce((sum, power) => sum + power, 0) / Math.max(1, heard.length)) + 1e-9;
}
