/*
 * Builds the sounds of a sleeper and the room out of noise and pulses, which are filtered, shaped
 * over time and mixed into arrays of samples. Each random choice comes from the Chance handed in,
 * so the order of the draws is part of the result: one draw added, dropped or moved changes what
 * follows it for the same sequence. A snorer is made in two steps, first the person's lasting
 * traits and then, from a second Chance, each snore with small departures from them. The other
 * sounds draw their traits and their samples in one go.
 */
import { SAMPLE_RATE } from "@/lib/engine/types";

import {
  addTo,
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
  wander,
} from "./signal";

export type Snorer = (chance: Chance) => Float32Array;

/** One sleeper's way to snore: every snore is much like the one before. */
export function snorer(person: Chance): Snorer {
  // These draws happen once for each person and are kept by the function returned, which is what
  // makes the snores alike.
  const seconds = scaled(person, 0.5, 2.4);
  const pitch = scaled(person, 25, 220);
  const drift = between(person, -0.25, 0.25);
  const unevenness = scaled(person, 0.02, 0.9);
  const air = scaled(person, 0.2, 8);
  const flutter = between(person, 0.3, 0.95);
  const tilt = between(person, -4, 2);
  // Each entry holds a frequency and a width in Hz and a gain in decibels.
  const peaks = [
    [scaled(person, 90, 280), between(person, 30, 140), between(person, -8, 6)],
    [scaled(person, 250, 600), between(person, 60, 250), between(person, -16, 2)],
    [scaled(person, 550, 1_100), between(person, 80, 300), between(person, -20, 2)],
    [scaled(person, 1_000, 1_900), between(person, 100, 400), between(person, -22, 1)],
    [scaled(person, 1_900, 3_500), between(person, 200, 700), between(person, -25, -3)],
    [scaled(person, 3_200, 5_200), between(person, 300, 1_000), between(person, -28, -4)],
    [scaled(person, 5_000, 7_600), between(person, 600, 2_000), between(person, -30, -5)],
    // Some noses whistle.
    [scaled(person, 400, 1_600), between(person, 30, 120), person() < 0.2 ? between(person, 0, 12) : -60],
  ] as const;
  const loudness = swell(between(person, 0.2, 0.85), scaled(person, 1, 7));
  const steepness = scaled(person, 0.4, 1.6);
  // Zero marks a sleeper whose breath out is not heard; about three in ten get one.
  const breathOut = person() < 0.3 ? decibels(between(person, -30, -12)) : 0;
  return (chance) => {
    const length = seconds * between(chance, 0.88, 1.12);
    // The pitch glides over the snore: 100 Hz with a drift of 0.25 ends near 125 Hz.
    const beats = pulses(length, (share) => pitch * (1 + drift * share), unevenness, chance);
    const source = hiss(length, chance);
    // The air is heard in the rhythm of the palate.
    const fall = Math.exp(-pitch / SAMPLE_RATE / 0.35);
    // `open` jumps up with a beat and then dies away. One period later exp(-1 / 0.35), about 6
    // percent, is left at any pitch, so the beats stay apart.
    for (let i = 0, open = 0; i < source.length; i++) {
      open = Math.max(open * fall, beats[i]!);
      // Flutter moves the air from a steady rush into the beats: at 0.9 its weight is 0.1 while
      // `open` is 0 and 1.9 while it is 1.
      source[i] = beats[i]! + source[i]! * 0.08 * air * (1 - flutter + flutter * open * 2);
    }
    const voice = silence(length);
    for (const [frequency, width, gain] of peaks) {
      // With much fluttering air the lowest resonances get the bare beats, so that noise doesn't
      // blur them.
      const input = frequency < 280 && air > 2 && flutter > 0.5 ? beats : source;
      const part = resonate(input, frequency * between(chance, 0.96, 1.04), width);
      const uneven = shape(part, wander(chance, between(chance, 1.5, 5), 4));
      // The tilt counts in octaves from 200 Hz: at -4, a peak at 800 Hz loses 8 decibels.
      mixIn(voice, uneven, 0, decibels(gain + tilt * Math.log2(frequency / 200)));
    }
    const sound = shape(voice, (share) => loudness(share) ** steepness);
    if (!breathOut) return sound;
    // The extra 1.1 seconds hold the pause of 0.25 and the longest breath of 0.8.
    const whole = silence(length + 1.1);
    mixIn(whole, sound, 0, 1);
    mixIn(whole, breath(chance, between(chance, 0.5, 0.8)), length + 0.25, breathOut);
    return whole;
  };
}

/** It blows on the microphone: a dull, gusty rush without any resonance, soon there and slowly gone. */
export function blow(chance: Chance, seconds = between(chance, 0.6, 3.5)): Float32Array {
  const corner = scaled(chance, 40, 600);
  const rush = dull(dull(hiss(seconds, chance), corner), corner * scaled(chance, 1, 6));
  const softer = dull(dull(rush, corner), corner * 2);
  const loudness = swell(scaled(chance, 0.03, 0.5), scaled(chance, 1, 3));
  const fall = between(chance, 0.7, 2);
  // As the air slows down it gets duller too.
  const sound = shape(rush, (share) => loudness(share) ** (fall * 2));
  // This duller copy has half the exponent, so it outlasts the brighter one: at a loudness of 0.5
  // and a fall of 1 it is at 0.5, the other at 0.25.
  mixIn(
    sound,
    shape(softer, (share) => loudness(share) ** fall),
    0,
    level(sound) * scaled(chance, 0.3, 2),
  );
  return shape(sound, wander(chance, scaled(chance, 3, 30), between(chance, 0.5, 5)));
}

/**
 * One stretch of noise goes through three resonances, low, middle and high, whose widths grow with
 * their frequencies. The snorer also uses it for the breath after a snore.
 */
export function breath(chance: Chance, seconds = between(chance, 0.8, 2)): Float32Array {
  const air = hiss(seconds, chance);
  const sound = silence(seconds);
  const tilt = between(chance, -0.3, 0.8);
  for (const frequency of [scaled(chance, 400, 900), scaled(chance, 900, 2_200), scaled(chance, 2_200, 6_500)]) {
    // A positive tilt weakens the high resonances and a negative one lifts them: at 2,000 Hz, 0.5
    // gives a factor of 0.5 and -0.3 about 1.5.
    mixIn(sound, resonate(air, frequency, frequency * between(chance, 0.25, 0.6)), 0, (500 / frequency) ** tilt);
  }
  return shape(sound, swell(between(chance, 0.3, 0.6), between(chance, 1, 1.5)));
}

/** Sheets and clothes: countless small rubs that swell and fade without any pitch. */
export function rustle(
  chance: Chance,
  seconds = scaled(chance, 1, 6),
  brightness = scaled(chance, 700, 4_000),
): Float32Array {
  // Four seconds at a rate of 2 give nine strokes; the 1 ensures that there is at least one.
  const strokes = 1 + Math.floor(seconds * between(chance, 0.8, 2.5));
  const force = silence(seconds);
  for (let n = 0; n < strokes; n++) {
    // No stroke may outlast the sound, or the range for its start would turn negative. The thump
    // below needs 0.25 seconds in the same way.
    const length = between(chance, 0.15, Math.min(1.2, seconds));
    const stroke = shape(silence(length).fill(1), (share) => Math.sin(Math.PI * share) ** 2);
    addTo(force, stroke, between(chance, 0, seconds - length), between(chance, 0.3, 1));
  }
  const grain = between(chance, 0.3, 0.95);
  let rub = 1;
  const cloth = hiss(seconds, chance).map((sample, i) => {
    // The roughness holds for about 167 samples on average before it jumps. With a grain of 0.8 it
    // lies between 0.2 and 2.2, and the square makes low values more frequent.
    if (chance() < 0.006) rub = 1 - grain + grain * 2.5 * chance() ** 2;
    return sample * rub * force[i]!;
  });
  const sound = sharpen(dull(dull(cloth, brightness), 6_000), scaled(chance, 80, 700));
  if (chance() < 0.4) {
    const thump = shape(resonate(hiss(0.25, chance), between(chance, 60, 160), 60), (share) => Math.exp(-6 * share));
    // Dividing by the thump's own level makes it one to four times as strong as the cloth, however
    // much the resonance let through.
    addTo(sound, thump, between(chance, 0, seconds - 0.25), (level(sound) * between(chance, 1, 4)) / level(thump));
  }
  return sound;
}

/** A steady room: the air, a fan, the hum of the mains. */
export function room(seconds: number, chance: Chance): Float32Array {
  const air = hiss(seconds, chance);
  const sound = dull(air, scaled(chance, 100, 6_000));
  // The hum and the unfiltered air are measured against this, so a strongly dulled room doesn't
  // drown in them.
  const loudness = level(sound);
  const hum = decibels(between(chance, -30, 3)) * loudness;
  const tone = oneOf(chance, [50, 60, 100, 120, 180]);
  const rest = decibels(between(chance, -40, -12)) * loudness;
  // One second is enough to repeat: every tone is a whole number of Hz, so each copy ends where
  // the next begins its turn, without a click.
  const mains = silence(1).map((_, i) => {
    const turn = (2 * Math.PI * tone * i) / SAMPLE_RATE;
    return Math.sin(turn) + 0.4 * Math.sin(2 * turn);
  });
  addTo(sound, air, 0, 2 * rest);
  for (let second = 0; second < seconds; second++) addTo(sound, mains, second, hum);
  return sound;
}
