import { SAMPLE_RATE } from "@/lib/engine/types";

import {
  addTo,
  between,
  type Chance,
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
import { rustle } from "./sleeperSounds";

type Hit = { notes: number[]; ring: number; click: number };

/** A blow on something: its own notes ring for `ring` seconds after the click. */
function strikeOnce({ notes, ring, click }: Hit, chance: Chance): Float32Array {
  const seconds = Math.min(1.2, ring * 6 + 0.05);
  const blow = shape(hiss(seconds, chance), (_, t) => Math.exp(-t / 0.003));
  const sound = silence(seconds);
  for (const note of notes) {
    const part = resonate(blow, note, 1 / (Math.PI * ring));
    addTo(sound, part, 0, between(chance, 0.2, 1) / level(part));
  }
  addTo(sound, blow, 0, click / level(blow));
  return sound;
}

const notes = (chance: Chance, count: number, low: number, high: number) =>
  Array.from({ length: count }, () => scaled(chance, low, high));

/** The same thing struck again and again, never quite alike. */
function strikes(hit: Hit, count: number, pause: number, unevenness: number, chance: Chance): Float32Array {
  const sound = silence(count * pause * (1 + unevenness) + 1.2);
  for (let n = 0, at = 0.02; n < count; n++) {
    const off = unevenness / 5;
    const struck = hit.notes.map((note) => note * between(chance, 1 - off, 1 + off));
    addTo(sound, strikeOnce({ ...hit, notes: struck }, chance), at, between(chance, 1 - 0.7 * unevenness, 1));
    at += pause * between(chance, 1 - unevenness * 0.8, 1 + unevenness);
  }
  return sound;
}

function tones(chance: Chance): Float32Array {
  const pair = notes(chance, 2, 350, 3_500);
  const length = scaled(chance, 0.05, 0.5);
  const count = 1 + Math.floor(chance() * 8);
  const edge = between(chance, 0, 1);
  const sound = silence(count * length * 1.6);
  for (let n = 0; n < count; n++) {
    const tone = silence(length).map((_, i) => {
      const wave = Math.sin((2 * Math.PI * i * pair[n % 2]!) / SAMPLE_RATE);
      return wave * (1 - edge) + Math.sign(wave) * edge;
    });
    addTo(sound, dull(shape(tone, (share) => Math.min(1, share * 20, (1 - share) * 8)), 5_000), n * length * 1.5);
  }
  return sound;
}

/** A drawer or a door: it rubs along and ends in a thud or two. */
function slide(chance: Chance): Float32Array {
  const seconds = scaled(chance, 0.12, 1.2);
  const rub = rustle(chance, seconds, scaled(chance, 500, 6_000));
  const sound = silence(seconds + 1.6);
  const box = notes(chance, 5, 90, 1_600);
  for (const note of box) {
    const part = resonate(rub, note, note * between(chance, 0.1, 0.6));
    addTo(sound, part, 0, between(chance, 0.05, 0.5) / level(part));
  }
  addTo(sound, rub, 0, between(chance, 0.05, 0.5) / level(rub));
  const thuds = 1 + Math.floor(chance() * 3);
  for (let n = 0; n < thuds; n++) {
    const thud = strikeOnce({ notes: box, ring: scaled(chance, 0.006, 0.06), click: between(chance, 0.2, 1) }, chance);
    const at = chance() < 0.75 ? seconds + n * between(chance, 0.05, 0.25) : between(chance, 0, seconds);
    addTo(sound, thud, at, between(chance, 0.5, 4) / level(thud));
  }
  return sound;
}

/** A page: crisper and quicker than cloth, with a flick. */
function leaf(chance: Chance): Float32Array {
  const seconds = scaled(chance, 0.2, 1.1);
  const sound = silence(seconds + 0.6);
  const paper = sharpen(rustle(chance, seconds, 7_500), scaled(chance, 600, 4_000));
  addTo(sound, paper, 0, 0.3 / level(paper));
  const flick = strikeOnce({ notes: notes(chance, 3, 800, 5_000), ring: 0.006, click: 1 }, chance);
  addTo(sound, flick, between(chance, 0, seconds), between(chance, 0, 1.5) / level(flick));
  return sound;
}

/** Something falls, knocks, rings, beeps, slides or is leafed through. */
export function clatter(chance: Chance): Float32Array {
  const count = 1 + Math.floor(chance() * 9);
  const strike = (low: number, high: number, ring: number, click: number, hits = count, pause = 0.2, odd = 0.3) =>
    strikes({ notes: notes(chance, 5, low, high), ring, click }, hits, pause, odd, chance);
  const kinds = [
    // Knuckles, keys of a keyboard, keys of a door, hands, a door, a glass.
    () => strike(90, 900, scaled(chance, 0.004, 0.04), 0.4),
    () => strike(900, 6_500, 0.003, 1, 3 * count, between(chance, 0.07, 0.25), 0.8),
    () => strike(2_200, 7_500, scaled(chance, 0.01, 0.1), 0.5, 2 * count, 0.07, 0.9),
    () => strike(600, 3_000, 0.004, 1, count, between(chance, 0.2, 0.7)),
    () => strike(55, 500, scaled(chance, 0.03, 0.2), 0.5, 1),
    () => strike(500, 6_000, scaled(chance, 0.05, 0.6), 0.3, 1 + (count >> 2), 0.4, 0.6),
    () => tones(chance),
    () => slide(chance),
    () => slide(chance),
    () => slide(chance),
    () => leaf(chance),
    () => leaf(chance),
  ];
  return oneOf(chance, kinds)();
}
