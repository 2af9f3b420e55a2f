import { SAMPLE_RATE } from "@/lib/engine/types";

import {
  addTo,
  between,
  type Chance,
  decibels,
  dull,
  hiss,
  level,
  oneOf,
  resonate,
  scaled,
  shape,
  sharpen,
  silence,
} from "./signal";

/** Beats of the vocal folds or the soft palate: each one a little off in time and strength. */
function pulses(seconds: number, pitch: (share: number) => number, unevenness: number, chance: Chance): Float32Array {
  const sound = silence(seconds);
  for (let at = 0; at < sound.length; ) {
    const strength = 1 - unevenness * chance();
    sound[Math.floor(at)]! += strength;
    if (at + 1 < sound.length) sound[Math.floor(at) + 1]! -= strength * 0.6;
    at += (SAMPLE_RATE / pitch(at / sound.length)) * (1 + (chance() - 0.5) * unevenness * 0.5);
  }
  return sound;
}

export type Snorer = (chance: Chance) => Float32Array;

/** One sleeper's way to snore: every snore is much like the one before. */
export function snorer(person: Chance): Snorer {
  const seconds = between(person, 0.7, 2.2);
  const pitch = scaled(person, 28, 160);
  const drift = between(person, -0.25, 0.25);
  const unevenness = scaled(person, 0.08, 0.9);
  const air = scaled(person, 0.3, 12);
  const flutter = between(person, 0.1, 0.9);
  const peaks = [
    [scaled(person, 90, 320), between(person, 40, 200), 0],
    [scaled(person, 280, 900), between(person, 80, 300), between(person, -18, 2)],
    [scaled(person, 700, 1_900), between(person, 150, 500), between(person, -22, 1)],
    [scaled(person, 1_800, 3_500), between(person, 200, 800), between(person, -25, -3)],
    [scaled(person, 3_200, 5_200), between(person, 300, 1_200), between(person, -28, -4)],
    [scaled(person, 5_000, 7_600), between(person, 600, 2_500), between(person, -30, -5)],
  ] as const;
  const top = between(person, 0.2, 0.8);
  const plateau = scaled(person, 1.2, 5);
  const steepness = scaled(person, 0.25, 1.6);
  const breathOut = person() < 0.35 ? decibels(between(person, -30, -12)) : 0;
  return (chance) => {
    const length = seconds * between(chance, 0.88, 1.12);
    const beats = pulses(length, (share) => pitch * (1 + drift * share), unevenness, chance);
    const rush = hiss(length, chance);
    // The air is heard in the rhythm of the palate.
    let swell = 0;
    const fall = Math.exp(-pitch / SAMPLE_RATE / 0.35);
    const source = beats.map((beat, i) => {
      swell = Math.max(swell * fall, beat);
      return beat * 2 + rush[i]! * 0.08 * air * (1 - flutter + flutter * swell * 2);
    });
    const voice = silence(length);
    for (const [frequency, width, gain] of peaks) {
      const part = resonate(source, frequency * between(chance, 0.96, 1.04), width);
      addTo(voice, part, 0, decibels(gain) / level(part));
    }
    const sound = shape(voice, (share) => {
      const rise = share < top ? share / top : (1 - share) / (1 - top);
      return Math.min(1, rise * plateau) ** steepness;
    });
    if (!breathOut) return sound;
    const whole = silence(length + 1.1);
    addTo(whole, sound, 0, 1 / level(sound));
    const out = breath(chance, between(chance, 0.5, 0.8));
    addTo(whole, out, length + 0.25, breathOut / level(out));
    return whole;
  };
}

export function breath(chance: Chance, seconds = between(chance, 0.8, 2)): Float32Array {
  const air = hiss(seconds, chance);
  if (chance() < 0.5) {
    // It blows on the microphone: a dull rush without any resonance, soon there and slowly gone.
    const rush = dull(dull(air, scaled(chance, 120, 900)), scaled(chance, 200, 1_800));
    const start = between(chance, 0.05, 0.35);
    const fall = between(chance, 0.5, 2);
    return shape(rush, (share) => (share < start ? share / start : ((1 - share) / (1 - start)) ** fall));
  }
  const sound = silence(seconds);
  const tilt = between(chance, 0.3, 1);
  for (const frequency of [scaled(chance, 300, 900), scaled(chance, 900, 2_200), scaled(chance, 2_200, 6_500)]) {
    const part = resonate(air, frequency, frequency * 0.5);
    addTo(sound, part, 0, (500 / frequency) ** tilt / level(part));
  }
  const top = between(chance, 0.3, 0.6);
  return shape(sound, (share) => (share < top ? share / top : (1 - share) / (1 - top)));
}

/** A fit of coughs: the throat bursts open, air rushes on much more quietly, and some end in a short voice. */
export function coughs(person: Chance, count = 1 + Math.floor(person() ** 2 * 5)): Float32Array {
  const size = between(person, 0.75, 1.3);
  const peaks = [
    [170 * size, 120, person() < 0.5 ? -40 : between(person, -14, 2)],
    [400 * size * between(person, 0.75, 1.35), 180, between(person, -6, 4)],
    [900 * size * between(person, 0.75, 1.3), 300, between(person, -16, 1)],
    [1_350 * size * between(person, 0.85, 1.2), 350, between(person, -14, 0)],
    [2_200 * size * between(person, 0.8, 1.25), 500, between(person, -12, 2)],
    [3_300 * between(person, 0.8, 1.25), 800, between(person, -16, 1)],
    [4_800, 1_500, between(person, -28, -4)],
    [6_800, 2_200, between(person, -32, -2)],
  ] as const;
  const rush = between(person, -16, -5);
  const openness = scaled(person, 0.02, 0.14);
  const hissing = between(person, 4, 28);
  const voiced = person() < 0.7 ? between(person, -14, 8) : -60;
  // Many cough into a hand.
  const covered = person() < 0.4 ? scaled(person, 900, 4_000) : 0;
  const pitch = scaled(person, 140, 420);
  const pause = scaled(person, 0.08, 0.6);
  const length = between(person, 0.15, 0.45);
  const whole = silence(count * (length * 1.2 + pause * 1.3) + 0.3);
  for (let n = 0, at = 0.02; n < count; n++) {
    const seconds = length * between(person, 0.75, 1.2);
    const air = hiss(seconds, person);
    const folds = pulses(seconds, (share) => pitch * (1.2 - 0.4 * share), 0.2, person);
    const throat = person() < 0.8 ? scaled(person, 1, 60) : 0;
    const opening = scaled(person, 0.012, openness);
    const rise = scaled(person, 0.002, 0.05);
    const burst = shape(
      air.map((sample, i) => sample + folds[i]! * throat),
      (_, t) => Math.min(1, t / rise) * Math.exp(-((t / opening / 1.5) ** 1.5)),
    );
    const fade = between(person, 0.3, 2);
    const flow = shape(air, (share) => Math.exp(-fade * share) * Math.min(1, (1 - share) * 6));
    const from = between(person, 0.4, 0.75);
    const voice = shape(folds, (share) => (share < from ? 0 : Math.sin((Math.PI * (share - from)) / (1 - from))));
    const cough = silence(seconds);
    for (const [frequency, width, gain] of peaks) {
      const bright = frequency / 6_800;
      const near = frequency * between(person, 0.92, 1.08);
      const loudness = gain + between(person, -4, 4);
      const first = resonate(burst, near, width);
      const start = level(first.subarray(0, Math.round(0.06 * SAMPLE_RATE)));
      addTo(cough, first, 0, decibels(loudness) / start);
      const second = resonate(flow, near, width);
      const air = loudness + rush + hissing * (bright - 0.35) + between(person, -5, 5);
      addTo(cough, second, 0, decibels(air) / level(second));
      const third = resonate(voice, near, width);
      addTo(cough, third, 0, decibels(loudness + voiced - 20 * bright) / (level(third) + 1e-6));
    }
    addTo(whole, covered ? dull(cough, covered) : cough, at, between(person, 0.4, 1) * 0.92 ** n);
    at += seconds + pause * between(person, 0.6, 1.3);
  }
  return whole;
}

/** Sheets and clothes: countless small rubs that swell and fade without any pitch. */
export function rustle(
  chance: Chance,
  seconds = scaled(chance, 1, 6),
  brightness = scaled(chance, 700, 4_000),
): Float32Array {
  const strokes = 1 + Math.floor(seconds * between(chance, 0.8, 2.5));
  const force = silence(seconds);
  for (let n = 0; n < strokes; n++) {
    const length = between(chance, 0.15, Math.min(1.2, seconds));
    const stroke = silence(length).map((_, i, all) => Math.sin((Math.PI * i) / all.length) ** 2);
    addTo(force, stroke, between(chance, 0, seconds - length), between(chance, 0.3, 1));
  }
  const grain = between(chance, 0.3, 0.95);
  let rub = 1;
  const cloth = hiss(seconds, chance).map((sample, i) => {
    if (chance() < 0.006) rub = 1 - grain + grain * 2.5 * chance() ** 2;
    return sample * rub * force[i]!;
  });
  const sound = sharpen(dull(dull(cloth, brightness), 6_000), scaled(chance, 80, 700));
  if (chance() < 0.4) {
    const thump = shape(resonate(hiss(0.25, chance), between(chance, 60, 160), 60), (share) => Math.exp(-6 * share));
    addTo(sound, thump, between(chance, 0, seconds - 0.25), (level(sound) * between(chance, 1, 4)) / level(thump));
  }
  return sound;
}

const VOWELS = [
  [730, 1_090, 2_440],
  [270, 2_290, 3_010],
  [300, 870, 2_240],
  [530, 1_840, 2_480],
  [570, 840, 2_410],
  [490, 1_350, 1_690],
] as const;

/** Babble with the pitch, the vowels and the syllables of speech. */
export function babble(chance: Chance, seconds = between(chance, 2, 5)): Float32Array {
  const sound = silence(seconds);
  const size = between(chance, 0.95, 1.2);
  const pitch = scaled(chance, 95, 240);
  for (let at = 0.02; at < seconds - 0.4; ) {
    const length = between(chance, 0.12, 0.28);
    const from = oneOf(chance, VOWELS);
    const tone = pitch * between(chance, 0.85, 1.25);
    const source = dull(pulses(length, (share) => tone * (1.08 - 0.16 * share), 0.04, chance), 900);
    const syllable = silence(length);
    from.forEach((frequency, i) => {
      const part = resonate(source, frequency * size, 60 + 40 * i);
      addTo(syllable, part, 0, decibels(-7 * i) / level(part));
    });
    addTo(sound, shape(syllable, (share) => Math.sin(Math.PI * share) ** 0.6), at);
    if (chance() < 0.5) {
      const consonant = shape(sharpen(hiss(0.09, chance), 3_000), (share) => Math.sin(Math.PI * share));
      addTo(sound, consonant, at + length, 0.12 / level(consonant));
    }
    at += length + (chance() < 0.15 ? between(chance, 0.15, 0.4) : between(chance, 0.02, 0.1));
  }
  return sound;
}

/** A steady room: the air, a fan, the hum of the mains. */
export function room(seconds: number, chance: Chance): Float32Array {
  const air = hiss(seconds, chance);
  const sound = dull(air, scaled(chance, 100, 6_000));
  const loudness = level(sound);
  const hum = decibels(between(chance, -30, 3)) * loudness;
  const tone = oneOf(chance, [50, 60, 100, 120, 180]);
  const rest = decibels(between(chance, -40, -12)) * loudness;
  return sound.map((sample, i) => {
    const turn = (2 * Math.PI * tone * i) / SAMPLE_RATE;
    return sample + rest * air[i]! * 2 + hum * (Math.sin(turn) + 0.4 * Math.sin(2 * turn));
  });
}
