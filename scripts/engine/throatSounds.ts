import { SAMPLE_RATE } from "@/lib/engine/types";

import {
  addTo,
  atSpeed,
  between,
  type Chance,
  decibels,
  dull,
  hiss,
  level,
  mixIn,
  oneOf,
  pulses,
  resonate,
  scaled,
  shape,
  sharpen,
  silence,
  swell,
  upTo,
  wander,
} from "./signal";

/** A resonance: its frequency and width in Hz, and its strength in decibels. */
type Peak = readonly [frequency: number, width: number, gain: number];

/** The resonances of one throat with the mouth held in one way. */
function throat(person: Chance, size = between(person, 0.85, 1.25)): Peak[] {
  const width = scaled(person, 0.5, 1.8);
  const strongest = Math.floor(person() * 10);
  return [
    [between(person, 260, 520), 110, between(person, -12, 5)],
    [between(person, 520, 950), 150, between(person, -12, 4)],
    [between(person, 1_050, 1_800), 200, between(person, -10, 4)],
    [between(person, 1_900, 2_700), 280, between(person, -16, 1)],
    [between(person, 2_900, 3_900), 400, between(person, -20, -1)],
    [between(person, 4_000, 5_400), 700, between(person, -24, -3)],
    [between(person, 5_600, 7_000), 1_300, between(person, -28, -4)],
  ].map(([frequency, wide, gain], i): Peak => [frequency! * size, wide! * width, gain! + (i === strongest ? 9 : 0)]);
}

/** A source as it leaves the mouth, at level 1; `tilt` is in decibels an octave, and the mouth moves by `glide`. */
function through(source: Float32Array, peaks: Peak[], tilt: number, glide: number, chance: Chance): Float32Array {
  const sound = new Float32Array(source.length);
  for (const [frequency, width, gain] of peaks) {
    const from = frequency * between(chance, 0.94, 1.06);
    const part = resonate(source, from, width, from * (1 + glide * between(chance, -1.3, 0.7)));
    const loudness = gain + tilt * Math.log2(frequency / 1_000) + between(chance, -3, 3);
    addTo(sound, part, 0, decibels(loudness) / Math.sqrt(width));
  }
  const loudness = level(sound);
  return shape(sound, () => 1 / loudness);
}

/** The vocal folds with some air between them. */
function folds(seconds: number, pitch: (share: number) => number, roughness: number, air: number, chance: Chance) {
  const sound = pulses(seconds, pitch, roughness, chance);
  mixIn(sound, hiss(seconds, chance), 0, air * level(sound));
  return sound;
}

/** Pieces of real throats, which may stand in for parts of a cough: rushing air, and a voice. */
export type RecordedThroat = { air?: Float32Array; voice?: Float32Array };

/** So many seconds of a recording at level 1, played more slowly where it is too short. */
function stretchOf(recording: Float32Array, seconds: number, chance: Chance): Float32Array {
  const sound = silence(seconds);
  const speed = Math.min(between(chance, 0.9, 1.1), recording.length / sound.length);
  mixIn(sound, atSpeed(recording, speed).subarray(0, sound.length), 0, 1);
  return sound;
}

/** One person's way to cough: the throat bursts open, air rushes on more quietly, and most end in a short voice. */
function cougher(person: Chance, recorded: RecordedThroat) {
  const peaks = throat(person);
  const pitch = scaled(person, 170, 480);
  const opening = scaled(person, 0.025, 0.1);
  const rise = scaled(person, 0.004, 0.035);
  const tilt = between(person, -4, 2);
  const hoarse = scaled(person, 0.3, 6);
  const rush = between(person, -20, -1);
  const hissing = between(person, -1, 5);
  const fade = between(person, 0, 1.6);
  const rattle = scaled(person, 1, 7);
  const voiced = person() < 0.8 ? between(person, -12, 5) : -60;
  const voice = scaled(person, 0.035, 0.2);
  const dullness = between(person, -9, -1);
  const breathy = scaled(person, 0.03, 0.8);
  const fall = between(person, 0, 0.45);
  const hum = person() < 0.35 ? scaled(person, 0.5, 2) : 0;
  const wheeze = person() < 0.3 ? between(person, -10, 2) : -60;
  const puff = person() < 0.2 ? between(person, -12, 2) : -60;

  return (seconds: number, chance: Chance): Float32Array => {
    const open = opening * between(chance, 0.8, 1.25);
    const sound = silence(seconds + 2 * open + voice * 1.3);
    const rough = folds(2.2 * open + rise, (share) => pitch * (1.25 - 0.3 * share), 0.6, hoarse, chance);
    const bursting = recorded.air
      ? stretchOf(recorded.air, rough.length / SAMPLE_RATE, chance)
      : through(rough, peaks, tilt, 0.1, chance);
    const burst = shape(
      bursting,
      (share, t) => Math.min(1, t / rise, (1 - share) * 5) * Math.exp(-((Math.max(0, t - rise) / open) ** 2)),
    );
    addTo(sound, burst, 0);
    const air = shape(hiss(seconds, chance), wander(chance, between(chance, 25, 90), rattle));
    const flowing = (share: number, t: number) =>
      Math.min(1, t / (rise + 0.01), (1 - share) * (voiced > -60 ? 8 : 2.5)) * Math.exp(-fade * share);
    const flow = recorded.air
      ? stretchOf(recorded.air, seconds, chance)
      : through(air, peaks, tilt + hissing, 0.2, chance);
    if (wheeze > -60) {
      const whistle = scaled(chance, 350, 1_600);
      mixIn(flow, resonate(air, whistle, 25, whistle * between(chance, 0.75, 1.15)), 0, decibels(wheeze));
    }
    // The air blows on the microphone.
    if (puff > -60) mixIn(flow, dull(dull(air, 200), 300), 0, decibels(puff - rush / 2));
    addTo(sound, shape(flow, flowing), 0, decibels(rush + between(chance, -2, 2)));
    if (voiced > -60 && chance() < 0.85) {
      const length = voice * between(chance, 0.7, 1.3);
      const tone = pitch * between(chance, 0.75, 1.05);
      const source = folds(length, (share) => tone * (1 - fall * share), scaled(chance, 0.02, 0.7), breathy, chance);
      const sounding = recorded.voice
        ? stretchOf(recorded.voice, length, chance)
        : through(source, peaks, tilt + dullness, 0.1, chance);
      // With the lips nearly closed, little but the lowest note comes out.
      if (hum && !recorded.voice) mixIn(sounding, resonate(source, tone, 60, tone * (1 - fall)), 0, hum);
      const end = shape(sounding, swell(scaled(chance, 0.05, 0.5), 1.2));
      addTo(sound, end, seconds - 0.025, decibels(voiced + between(chance, -3, 3)));
    }
    return sound;
  };
}

/** A fit of coughs, each a little shorter and weaker than the one before, with a breath after every few. */
export function coughs(person: Chance, count: number, recorded: RecordedThroat = {}): Float32Array {
  const cough = cougher(person, recorded);
  const length = between(person, 0.09, 0.36);
  const pause = scaled(person, 0.04, 0.3);
  const inOneBreath = 1 + upTo(person, 3);
  const whole = silence(count * 1.2 + 0.5);
  let at = 0.02;
  if (person() < 0.15) {
    // The voice strains against the closed throat.
    const tone = scaled(person, 130, 300);
    const source = folds(between(person, 0.04, 0.14), () => tone, 0.3, 0.2, person);
    const strain = through(source, throat(person), -5, 0, person);
    addTo(whole, shape(strain, swell(0.8, 2)), at, decibels(between(person, -18, -6)));
    at += strain.length / SAMPLE_RATE - 0.01;
  }
  for (let n = 0; n < count; n++) {
    const nth = n % inOneBreath;
    if (n && !nth) {
      const seconds = between(person, 0.3, 0.7);
      const air = through(hiss(seconds, person), throat(person), 2, 0.1, person);
      addTo(whole, shape(air, swell(0.5)), at + 0.05, decibels(between(person, -38, -18)));
      at += seconds + 0.15;
    }
    const seconds = Math.max(0.08, length * 0.8 ** nth * between(person, 0.8, 1.2));
    addTo(whole, cough(seconds, person), at, between(person, 0.6, 1) * 0.85 ** nth);
    at += seconds + 0.05 + pause * between(person, 0.7, 1.3);
  }
  const sound = whole.subarray(0, Math.round((at + 0.2) * SAMPLE_RATE));
  // Many cough into a hand or a pillow.
  return person() < 0.3 ? dull(dull(sound, scaled(person, 500, 3_000)), scaled(person, 1_000, 6_000)) : sound;
}

/** Unlike a cough it takes a run-up: a drawn breath or an "ah", a hiss that swells, and a falling "oo". */
export function sneeze(chance: Chance): Float32Array {
  const peaks = throat(chance);
  const pitch = scaled(chance, 220, 550);
  const sound = silence(1.6);
  let at = 0;
  if (chance() < 0.6) {
    const seconds = scaled(chance, 0.1, 0.4);
    const ah = folds(seconds, (share) => pitch * (0.8 + 0.3 * share), 0.1, scaled(chance, 0.1, 3), chance);
    addTo(sound, shape(through(ah, peaks, -1, 0.1, chance), swell(0.7)), 0, decibels(between(chance, -20, -2)));
    at = seconds + between(chance, 0, 0.1);
  }
  const seconds = between(chance, 0.16, 0.4);
  const spray = sharpen(through(hiss(seconds, chance), peaks, between(chance, 4, 9), 0.2, chance), 1_000);
  const rising = swell(between(chance, 0.35, 0.7));
  mixIn(
    sound,
    shape(spray, (share) => rising(share) ** 1.5),
    at,
    0.6,
  );
  if (chance() < 0.7) {
    const oo = folds(scaled(chance, 0.08, 0.4), (share) => pitch * (1.1 - 0.5 * share), 0.15, 0.4, chance);
    const end = shape(through(oo, peaks, -5, 0.2, chance), swell(0.2));
    addTo(sound, end, at + seconds * 0.7, decibels(between(chance, -12, 4)));
  }
  return sound;
}

/** A baby or a cat: long high notes that rise and fall. */
export function wail(chance: Chance): Float32Array {
  const peaks = throat(chance, between(chance, 1.3, 1.9));
  const pitch = scaled(chance, 340, 800);
  const sound = silence(5);
  for (let n = upTo(chance, 4), at = 0; n > 0 && at < 3.4; n--) {
    const seconds = scaled(chance, 0.3, 1.6);
    const arch = between(chance, 0.05, 0.4);
    const tremble = wander(chance, 12, 0.3);
    const tune = (share: number) => pitch * (0.85 + arch * Math.sin(Math.PI * share)) * tremble(0, share * seconds);
    const source = folds(seconds, tune, scaled(chance, 0.01, 0.3), scaled(chance, 0.02, 0.5), chance);
    addTo(sound, shape(through(source, peaks, -1, 0.3, chance), swell(between(chance, 0.2, 0.6), 2)), at);
    at += seconds + scaled(chance, 0.1, 0.7);
  }
  return sound;
}

/** A dog: voiced from its first moment, with a pitch that jumps up and down again. */
export function bark(chance: Chance): Float32Array {
  const pitch = scaled(chance, 220, 900);
  const gruff = scaled(chance, 0.05, 0.7);
  const peaks = throat(chance, between(chance, 1, 1.4));
  const length = between(chance, 0.1, 0.26);
  const pause = scaled(chance, 0.12, 0.6);
  const count = upTo(chance, 5);
  const sound = silence(count * (length + pause) * 1.3);
  for (let n = 0, at = 0; n < count; n++) {
    const tune = (share: number) => pitch * (0.65 + 0.45 * Math.sin(Math.PI * share ** 0.7));
    const source = folds(length * between(chance, 0.85, 1.15), tune, gruff, 2 * gruff, chance);
    const woof = sharpen(dull(through(source, peaks, -3, 0.3, chance), 1_500), 400);
    addTo(sound, shape(woof, swell(0.35, 1.4)), at);
    at += length + pause * between(chance, 0.7, 1.3);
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
  for (let at = 0.02; at < seconds - 0.4;) {
    const length = between(chance, 0.12, 0.28);
    const tone = pitch * between(chance, 0.85, 1.25);
    const source = pulses(length, (share) => tone * (1.08 - 0.16 * share), 0.04, chance);
    const peaks = oneOf(chance, VOWELS).map((frequency, i): Peak => [frequency * size, 60 + 40 * i, -7 * i]);
    addTo(sound, shape(through(source, peaks, 0, 0.15, chance), swell(0.4, 1.6)), at);
    if (chance() < 0.5) mixIn(sound, shape(sharpen(hiss(0.09, chance), 3_000), swell(0.5)), at + length, 0.12);
    at += length + (chance() < 0.15 ? between(chance, 0.15, 0.4) : between(chance, 0.02, 0.1));
  }
  return sound;
}
