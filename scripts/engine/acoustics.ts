import { SAMPLE_RATE } from "@/lib/engine/types";

import {
  addTo,
  atSpeed,
  between,
  type Chance,
  decibels,
  dull,
  level,
  resonate,
  scaled,
  sharpen,
  silence,
} from "./signal";

/** Another microphone in another place: some pitches come out stronger and some weaker, by up to `depth` decibels. */
export function tinted(sound: Float32Array, depth: number, chance: Chance): Float32Array {
  const result = sound.slice();
  const tilt = between(chance, -depth, depth);
  addTo(result, dull(sound, scaled(chance, 300, 2_500)), 0, decibels(tilt) - 1);
  for (let n = 0; n < 3; n++) {
    const frequency = scaled(chance, 150, 7_000);
    const part = resonate(result, frequency, frequency * between(chance, 0.15, 0.7));
    addTo(result, part, 0, decibels(between(chance, -depth, depth)) - 1);
  }
  return result;
}

const WALLS = 8;

/** The echo of a room that takes `seconds` to fall silent: a few paths that feed each other. */
function echo(sound: Float32Array, seconds: number, chance: Chance): Float32Array {
  const result = silence(sound.length / SAMPLE_RATE + seconds * 0.6);
  const size = scaled(chance, 0.4, 1.2);
  const delays = Array.from({ length: WALLS }, (_, i) => Math.round(size * (90 + 55 * i) * between(chance, 0.9, 1.1)));
  const keep = delays.map((delay) => 0.001 ** (delay / SAMPLE_RATE / seconds));
  const lines = new Float32Array(WALLS * 1_024);
  const heard = new Float64Array(WALLS);
  const softness = between(chance, 0.8, 1);
  for (let i = 0; i < result.length; i++) {
    let sum = 0;
    for (let wall = 0; wall < WALLS; wall++) {
      const back = lines[wall * 1_024 + ((i - delays[wall]!) & 1_023)]! * keep[wall]!;
      sum += heard[wall]! += (back - heard[wall]!) * softness;
    }
    const input = (i < sound.length ? sound[i]! : 0) + 1e-20;
    for (let wall = 0; wall < WALLS; wall++) {
      const passed = heard[(wall + 1) % WALLS]! - (2 * sum) / WALLS;
      lines[wall * 1_024 + (i & 1_023)] = passed + (wall % 3 ? input : -input);
    }
    result[i] = sum;
  }
  return result;
}

/** Changes how a sound was recorded: another size, another microphone, another room. */
export function elsewhere(sound: Float32Array, chance: Chance, { size = 1.18, tint = 8 } = {}): Float32Array {
  let copy = tinted(atSpeed(sound, scaled(chance, 1 / size, size)), tint, chance);
  if (chance() < 0.2) copy = dull(dull(copy, scaled(chance, 2_000, 7_000)), 7_000);
  if (chance() < 0.7) {
    const wet = echo(copy, scaled(chance, 0.15, 0.8), chance);
    const direct = (level(wet) / level(copy)) * Math.sqrt(wet.length / copy.length) * decibels(between(chance, -4, 16));
    addTo(wet, copy, 0, direct);
    copy = wet;
  }
  if (chance() < 0.15) {
    // Too loud for the microphone.
    const most = level(copy) * scaled(chance, 1.5, 6);
    copy = copy.map((sample) => Math.max(-most, Math.min(most, sample)));
  }
  return sharpen(sharpen(copy, 50), scaled(chance, 40, 140));
}
