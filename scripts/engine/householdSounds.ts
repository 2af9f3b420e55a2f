/*
 * Makes the noises of a household out of random numbers, as buffers of samples. At the bottom are
 * things, closures that give one blow per call; above them, recipes lay blows, rubbed noise and
 * tones over each other in a silent buffer. One function picks a recipe at random, and another
 * scatters small repeated sounds over a longer stretch. All chance comes from the generator passed
 * in, so adding, removing or reordering a draw changes every sound made after it from the same
 * seed.
 */
import { SAMPLE_RATE } from "@/lib/engine/types";

import {
  addTo,
  atSpeed,
  between,
  type Chance,
  decibels,
  dull,
  hiss,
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

/** Something that is struck: every call gives one blow, never quite the same, about 1 at its loudest. */
export type Thing = () => Float32Array;

/** Scaled by its loudest hundredth of a second, so that long and short blows compare. */
function struckOnce(sound: Float32Array): Float32Array {
  // Above zero, so that a silent sound doesn't lead to a division by zero.
  let most = 1e-18;
  for (let i = 0, power = 0; i < sound.length; i++) {
    // A running mean of the squares: each sample moves it by 1/160 of the difference, so one stray
    // peak counts for little.
    power += (sound[i]! ** 2 - power) / 160;
    if (power > most) most = power;
  }
  const gain = 1 / Math.sqrt(most);
  // Full gain up to nine tenths of the length, then a straight fade: at 0.95 it is half, at the
  // end zero. Without it a cut-off ring would end in a click.
  return shape(sound, (share) => gain * Math.min(1, (1 - share) * 10));
}

/** It has notes between `low` and `high` Hz, of which the lowest ring for `ring` seconds and higher ones less. */
function thing(low: number, high: number, ring: number, chance: Chance): Thing {
  // How much faster high notes die away: with 0.5, a note four times as high as the lowest rings
  // half as long, before its own variation.
  const damping = between(chance, 0.1, 0.8);
  // Decibels per octave above the lowest note, so mostly the higher notes are weaker.
  const tilt = between(chance, -5, 1);
  // Few things are as pure as a glass: most notes are many, so close together that they make a band of noise.
  const dense = chance() < 0.7;
  const click = decibels(between(chance, -30, 0));
  const contact = scaled(chance, 0.0005, 0.008);
  // One note falls at random into each seventh of the range, measured in ratios. From 100 to 6,400
  // Hz each seventh is a factor of about 1.81, so the first note lies between 100 and 181 Hz.
  const notes = Array.from({ length: 7 }, (_, i) => low * (high / low) ** ((i + chance()) / 7)).map((frequency) => ({
    frequency,
    ring: ring * (low / frequency) ** damping * between(chance, 0.7, 1.3),
    gain: tilt * Math.log2(frequency / low) + between(chance, -7, 7),
    width: frequency * scaled(chance, 0.05, 0.6),
  }));
  // The notes above stay fixed for this thing, while each call draws new noise and new small
  // differences in gain. That makes blows differ and still sound like the same object.
  return () => {
    // Five times the ring leaves under one percent of the lowest note's nominal strength; 1.2
    // seconds is the limit.
    const sound = silence(Math.min(1.2, ring * 5 + 0.04));
    const air = hiss(sound.length / SAMPLE_RATE, chance);
    const blow = shape(air, (_, t) => Math.exp(-t / contact));
    for (const note of notes) {
      // A dense note is noise that already fades at the note's pace, put through a wide band. A
      // pure one is the short blow through a band so narrow that the filter itself rings: a width
      // of 1 / (π × ring) Hz matches that decay, about 3.2 Hz for 0.1 seconds.
      const part = dense
        ? resonate(
            shape(air, (_, t) => Math.exp(-t / note.ring)),
            note.frequency,
            note.width,
          )
        : resonate(blow, note.frequency, 1 / (Math.PI * note.ring));
      // The root holds back short notes: one that rings a quarter as long gets half the weight.
      mixIn(sound, part, 0, decibels(note.gain + between(chance, -3, 3)) * Math.sqrt(note.ring / ring));
    }
    mixIn(sound, blow, 0, click * Math.sqrt(contact / ring));
    return struckOnce(sound);
  };
}

/** A thing of which one blow was recorded. */
export function recordedThing(blow: Float32Array, chance: Chance): Thing {
  // Drawn once, so the thing keeps its size; each blow then strays by at most 4 percent.
  const size = scaled(chance, 0.6, 1.5);
  return () => struckOnce(atSpeed(blow, size * between(chance, 0.96, 1.04)));
}

/**
 * Each call makes a new object of the material. The ranges keep the lowest note below the highest,
 * and the ring sets the materials apart: up to 0.11 seconds for wood, 0.02 for plastic and 0.2 for
 * metal.
 */
const wood = (chance: Chance) =>
  thing(scaled(chance, 70, 260), scaled(chance, 700, 6_000), scaled(chance, 0.015, 0.11), chance);
const plastic = (chance: Chance) => thing(scaled(chance, 200, 1_500), 7_000, scaled(chance, 0.003, 0.02), chance);
const metal = (chance: Chance) => thing(scaled(chance, 700, 4_000), 7_700, scaled(chance, 0.015, 0.2), chance);

/** Struck again and again, `pause` seconds apart. */
function strikes(struck: Thing, count: number, pause: number, unevenness: number, chance: Chance): Float32Array {
  // At most four blows are made and then drawn from again, which saves work in long runs. The
  // count must be at least 1, as the first blow's length is read below.
  const blows = Array.from({ length: Math.min(count, 4) }, struck);
  // Room for the case that every pause is as long as it can be.
  const sound = silence(count * pause * (1 + unevenness) + blows[0]!.length / SAMPLE_RATE);
  for (let n = 0, at = 0; n < count; n++) {
    // Each blow is weakened by a random amount: up to 4 decibels when even, up to 18.4 at an
    // unevenness of 0.9.
    addTo(sound, oneOf(chance, blows), at, decibels(-chance() * (4 + 16 * unevenness)));
    // A pause of 0.2 with an unevenness of 0.5 gives gaps from 0.12 to 0.3 seconds. The factor 0.8
    // keeps gaps above zero even at 1.2, the highest value used here.
    at += pause * between(chance, 1 - unevenness * 0.8, 1 + unevenness);
  }
  return sound;
}

/** A heavy blow, and what is loose rattles after it. */
function bang(heavy: Thing, chance: Chance): Float32Array {
  const sound = silence(1.2);
  addTo(sound, heavy(), 0);
  // Half of the bangs bounce: a second blow follows 10 to 120 milliseconds later.
  if (chance() < 0.5) addTo(sound, heavy(), scaled(chance, 0.01, 0.12), decibels(between(chance, -14, 2)));
  if (chance() < 0.6) {
    // The material is picked first and then called, so all the rattling comes from one loose part.
    const part = oneOf(chance, [plastic, metal])(chance);
    const loose = strikes(part, upTo(chance, 5), scaled(chance, 0.01, 0.06), 0.9, chance);
    addTo(
      sound,
      shape(loose, (_, t) => Math.exp(-t / 0.12)),
      0,
      decibels(between(chance, -18, 2)),
    );
  }
  return sound;
}

/** The latch clicks, then the door falls shut. */
function door(heavy: Thing, chance: Chance): Float32Array {
  const sound = silence(1.6);
  // The bang starts here, at most 0.3 seconds in, so its 1.2 seconds fit into the buffer. The
  // clicks are spaced by half of this, to come mostly before it.
  const at = scaled(chance, 0.03, 0.3);
  addTo(sound, strikes(plastic(chance), upTo(chance, 3), at / 2, 0.7, chance), 0, decibels(between(chance, -24, -3)));
  addTo(sound, bang(heavy, chance), at);
  return sound;
}

/** One thing rubs or rolls along another. */
function rub(seconds: number, low: number, high: number, chance: Chance): Float32Array {
  // Noise whose strength wanders at random stands for the roughness of the surfaces; the five
  // bands below give it its colour.
  const grain = shape(hiss(seconds, chance), wander(chance, scaled(chance, 15, 200), between(chance, 1, 9)));
  const sound = silence(seconds);
  for (let n = 0; n < 5; n++) {
    const frequency = scaled(chance, low, high);
    mixIn(sound, resonate(grain, frequency, frequency * scaled(chance, 0.1, 0.9)), 0, decibels(-12 * chance()));
  }
  // Lets the rub grow and die away instead of starting and stopping at full strength.
  return shape(sound, swell(between(chance, 0.2, 0.8), scaled(chance, 1, 4)));
}

/** It slides along and ends in a bang. */
function drawer(heavy: Thing, chance: Chance): Float32Array {
  const seconds = between(chance, 0.25, 1.3);
  const sound = silence(seconds + 1.2);
  // Sets the slide against the bang, which is added at its own full level below.
  const loudness = between(chance, -30, -7);
  mixIn(sound, rub(seconds, scaled(chance, 100, 500), scaled(chance, 700, 7_000), chance), 0, decibels(loudness));
  // Half of the drawers also knock on their way, 8 decibels above the slide's setting.
  if (chance() < 0.5) addTo(sound, strikes(heavy, 3, seconds / 3, 0.9, chance), 0.05, decibels(loudness + 8));
  // The bang lands between 0.9 and 1.02 of the slide, about where the movement stops.
  addTo(sound, bang(heavy, chance), seconds * between(chance, 0.9, 1.02));
  return sound;
}

/** A page: crisper and quicker than cloth, with crackles and a flap. */
function leaf(chance: Chance): Float32Array {
  const seconds = between(chance, 0.35, 1.4);
  const sound = silence(seconds + 0.5);
  mixIn(sound, rub(seconds * between(chance, 0.4, 1), scaled(chance, 400, 2_500), 7_500, chance), 0, 1);
  const crackles = upTo(chance, 12);
  // Dividing the length by the count spreads the crackles over the whole page, however many there
  // are.
  const crackle = strikes(plastic(chance), crackles, seconds / crackles, 0.95, chance);
  addTo(sound, crackle, between(chance, 0, 0.2), decibels(between(chance, 0, 16)));
  // The count is drawn once, at the start; the flaps begin in the second half of the movement.
  for (let n = upTo(chance, 3); n > 0; n--) {
    const flap = rub(scaled(chance, 0.025, 0.14), scaled(chance, 150, 1_000), 7_000, chance);
    mixIn(sound, flap, seconds * between(chance, 0.5, 1), decibels(between(chance, -2, 14)));
  }
  return sound;
}

/** Keys, coins or shards fall: a shower of small blows that dies down. */
function shower(chance: Chance): Float32Array {
  const seconds = scaled(chance, 0.12, 0.9);
  const sound = silence(seconds + 0.6);
  for (let n = 0; n < 3; n++) {
    const count = 2 + upTo(chance, 10);
    // The last two layers are metal in any case. Just the first, where n is 0, draws a number and
    // is plastic about half the time.
    const blows = strikes((n || chance() < 0.5 ? metal : plastic)(chance), count, seconds / count, 0.95, chance);
    addTo(
      sound,
      shape(blows, (_, t) => Math.exp((-1.5 * t) / seconds)),
      chance() * 0.05,
    );
  }
  if (chance() < 0.5) addTo(sound, wood(chance)(), chance() * 0.05, decibels(between(chance, -16, 0)));
  return sound;
}

/** A hinge or a floorboard sticks and slips. */
function creak(chance: Chance): Float32Array {
  const seconds = scaled(chance, 0.3, 2.5);
  // Slips per second: at the low end they are heard one by one as ticks, at the high end they
  // merge into a tone.
  const pitch = scaled(chance, 15, 900);
  const drift = wander(chance, scaled(chance, 2, 12), between(chance, 2, 7));
  // The drift takes a share and a time in seconds, but only the share is given here, so it is
  // turned back into seconds.
  const slips = pulses(seconds, (share) => pitch * drift(0, share * seconds), scaled(chance, 0.01, 0.3), chance);
  const sound = silence(seconds);
  for (let n = 0; n < 6; n++) {
    mixIn(sound, resonate(slips, scaled(chance, 350, 6_000), scaled(chance, 15, 120)), 0, decibels(-14 * chance()));
  }
  return shape(shape(sound, wander(chance, 8, 8)), swell(0.5, 4));
}

/** A note with overtones, each `brightness` times as strong as the one below. */
function note(seconds: number, pitch: (seconds: number) => number, brightness: number): Float32Array {
  // One turn of the wave is worked out once and then read at any pitch, which spares a sum of
  // sines for each sample.
  const wave = new Float32Array(512);
  // Overtones stop below 7,000 Hz, judged by the pitch at the start: a note of 1,000 Hz gets six
  // partials, itself included.
  for (let n = 1; n <= 12 && n * pitch(0) < 7_000; n++) {
    for (let i = 0; i < wave.length; i++) wave[i]! += brightness ** n * Math.sin((2 * Math.PI * n * i) / wave.length);
  }
  const sound = silence(seconds);
  for (let i = 0, turn = 0, step = 0; i < sound.length; i++) {
    // The pitch is asked for only every 16 samples. Since turn adds up steps, a change of pitch
    // bends the wave without a jump.
    if (i % 16 === 0) step = (pitch(i / SAMPLE_RATE) * wave.length) / SAMPLE_RATE;
    sound[i] = wave[Math.floor((turn += step)) % wave.length]!;
  }
  return sound;
}

/** Telephones, alarms, horns and sirens. */
function signal(chance: Chance): Float32Array {
  const base = scaled(chance, 160, 3_500);
  const brightness = between(chance, 0.1, 0.95);
  const rate = scaled(chance, 5, 25);
  const sweep = scaled(chance, 0.2, 4);
  // Two of the four tunes hold the pitch; the third jumps between 1 and 1.25 times, the last sways
  // by 30 percent like a siren.
  const tune = oneOf(chance, [
    () => 1,
    () => 1,
    (t: number) => (Math.floor(t * rate * 2) % 2 ? 1.25 : 1),
    (t: number) => 1 + 0.3 * Math.sin(2 * Math.PI * sweep * t),
  ]);
  const length = scaled(chance, 0.07, 2.5);
  const pause = length * 0.1 + scaled(chance, 0.01, 0.3);
  // Bounds the whole to about four seconds: tones of 0.5 with pauses of 0.15 pass a limit of 4 /
  // 0.65, about 6.2.
  const count = upTo(chance, Math.min(12, 4 / (length + pause)));
  const steps = chance() < 0.5 ? [1] : [1, 1.12, 1.26, 1.5, 0.75];
  // 99 amounts to no fade: even after 2.5 seconds about 97 percent is left.
  const fade = chance() < 0.4 ? scaled(chance, 0.04, 0.6) : 99;
  // 0 means no second tone; otherwise it sounds along at 1.1 to 1.5 times the pitch.
  const second = chance() < 0.4 ? between(chance, 1.1, 1.5) : 0;
  const sound = silence(count * (length + pause));
  for (let n = 0; n < count; n++) {
    const pitch = base * oneOf(chance, steps);
    const tone = note(length, (t) => pitch * tune(t), brightness);
    if (second)
      addTo(
        tone,
        note(length, (t) => pitch * second * tune(t), brightness),
        0,
        0.7,
      );
    // Rises within 5 milliseconds and falls within the last 10, so that the tones don't click.
    const played = shape(tone, (_, t) => Math.min(1, t * 200, (length - t) * 100) * Math.exp(-t / fade));
    addTo(sound, played, n * (length + pause));
  }
  return sound;
}

/** What a room adds to its own sound now and then: drops on a sill, a tap, a clock, the heating. */
export function drips(seconds: number, chance: Chance): Float32Array {
  // Shaped like the materials, a function that gives a thing, so it can stand in the same list.
  // Pitch, rise and ring are drawn once per bubble; with a rise of 5, the pitch is 1.5 times as
  // high after 0.1 seconds.
  const bubble = () => {
    const pitch = scaled(chance, 250, 3_500);
    const [rise, ring] = [between(chance, -2, 8), scaled(chance, 0.008, 0.06)];
    return () =>
      struckOnce(
        shape(
          note(0.2, (t) => pitch * (1 + rise * t), 0.2),
          (_, t) => Math.exp(-t / ring),
        ),
      );
  };
  const sound = silence(seconds);
  for (let n = upTo(chance, 3); n > 0; n--) {
    const pause = scaled(chance, 0.15, 5);
    const drop = oneOf(chance, [wood, plastic, plastic, metal, bubble, bubble])(chance);
    // One run in five is nearly as regular as a clock; the others are very uneven.
    addTo(sound, strikes(drop, Math.ceil(seconds / pause), pause, chance() < 0.2 ? 0.02 : 1.2, chance), chance());
  }
  return sound;
}

/** Something falls, knocks, rings, beeps, slides or is leafed through; `recorded` may stand in for what is struck. */
export function clatter(chance: Chance, recorded?: Thing): Float32Array {
  // One heavy thing serves the whole sound, whereas any() makes a new one at each call unless a
  // recording is given.
  const heavy = recorded ?? wood(chance);
  const any = () => recorded ?? oneOf(chance, [wood, plastic, metal])(chance);
  const knocks = () => strikes(heavy, 1 + upTo(chance, 7), between(chance, 0.11, 0.32), 0.3 * chance(), chance);
  const steps = () => strikes(any(), upTo(chance, 7), between(chance, 0.2, 0.7), 0.4 * chance(), chance);
  const typing = () => strikes(plastic(chance), 5 + upTo(chance, 25), between(chance, 0.05, 0.18), 0.85, chance);
  const bell = () => strikes(metal(chance), 10 + upTo(chance, 30), between(chance, 0.02, 0.06), 0.1, chance);
  const hands = () => thing(scaled(chance, 400, 1_200), 5_000, scaled(chance, 0.005, 0.02), chance);
  const claps = () => strikes(hands(), upTo(chance, 14), between(chance, 0.15, 0.45), 0.15, chance);
  const fizz = () => {
    const sound = silence(1.3);
    addTo(sound, plastic(chance)(), 0);
    const gas = sharpen(dull(hiss(scaled(chance, 0.15, 1), chance), 6_000), scaled(chance, 1_500, 6_000));
    mixIn(sound, shape(gas, swell(0.1)), between(chance, 0, 0.2), decibels(between(chance, -18, -3)));
    return sound;
  };
  // The entries are functions, so only the chosen sound is worked out. Repeated entries raise the
  // odds: knocks hold two of the sixteen places, while bell, claps and fizz share one. That inner
  // choice draws a number even when its place isn't picked.
  return oneOf(chance, [
    knocks,
    knocks,
    steps,
    typing,
    oneOf(chance, [bell, claps, fizz]),
    () => bang(any(), chance),
    () => door(heavy, chance),
    () => door(heavy, chance),
    () => drawer(heavy, chance),
    () => drawer(heavy, chance),
    () => leaf(chance),
    () => leaf(chance),
    () => shower(chance),
    () => creak(chance),
    () => signal(chance),
    () => signal(chance),
  ])();
}
