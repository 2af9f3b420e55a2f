/*
 * Builds labelled examples of night sounds for the engine to learn from. A two-minute background
 * is mixed first, then randomly chosen events are laid over it while the kind and frames of each
 * are noted. The mix goes through a SoundFinder, and what it reports is labelled by comparing it
 * with those notes. The events are also kept in a buffer of their own, which shows how much of the
 * power at any moment is theirs. Randomness comes from the one Chance handed along, so an added or
 * moved draw changes what follows it.
 */
import { SoundFinder } from "@/lib/engine/analysis/soundFinder";
import type { SoundKind } from "@/lib/engine/analysis/soundKinds";
import { FRAME_MS, HOP } from "@/lib/engine/analysis/spectrum";
import { SAMPLE_RATE } from "@/lib/engine/types";

import { elsewhere, tinted } from "./acoustics";
import { clatter, drips, recordedThing } from "./householdSounds";
import type { Material } from "./recordings";
import {
  addTo,
  atSpeed,
  between,
  type Chance,
  decibels,
  dull,
  lay,
  level,
  mixIn,
  oneOf,
  powersOf,
  scaled,
  shape,
  sharpen,
  silence,
  upTo,
  wander,
} from "./signal";
import { blow, breath, room, rustle, snorer } from "./sleeperSounds";
import { babble, bark, coughs, sneeze, wail } from "./throatSounds";

export type Lesson = { kind: SoundKind; picture: Float32Array; circumstances: number[] };

const SCENE_SECONDS = 120;

/**
 * The first number is a relative weight, not a percentage: the weights below add up to 107.3, so
 * 12 means about 11 in 100 events.
 */
type Source = [often: number, kind: SoundKind, make: (material: Material, chance: Chance) => Float32Array];

const SOURCES: Source[] = [
  [12, "snore", (_, chance) => snorer(chance)(chance)],
  [4, "snore", ({ snore }, chance) => excerpt(oneOf(chance, snore), between(chance, 0.7, 2.5), chance, 8)],
  [14, "cough", (_, chance) => coughs(chance, coughsInFit(chance))],
  [10, "cough", coughsOfRecordings],
  [12, "talk", ({ talk }, chance) => mumbled(excerpt(oneOf(chance, talk), between(chance, 1, 4), chance, 22), chance)],
  [2, "talk", ({ word }, chance) => excerpt(oneOf(chance, word), 2, chance)],
  [5, "talk", mumbledSentence],
  [0.3, "talk", (_, chance) => babble(chance)],
  [6, "movement", (_, chance) => rustle(chance)],
  [0.5, "movement", (material, chance) => excerpt(oneOf(chance, material.rustle), 2, chance)],
  [17, "noise", (_, chance) => clatter(chance)],
  [4, "noise", clatterOfRecordings],
  [0.8, "noise", (material, chance) => excerpt(oneOf(chance, material.sneeze), 2, chance, 6)],
  [6, "noise", ({ household }, chance) => excerpt(oneOf(chance, household), between(chance, 0.8, 4), chance)],
  [4, "noise", ({ effect }, chance) => excerpt(oneOf(chance, effect), between(chance, 0.8, 3), chance)],
  [2.7, "noise", (_, chance) => oneOf(chance, [sneeze, wail, bark])(chance)],
  [3, "breath", (_, chance) => breath(chance)],
  [4, "breath", (_, chance) => blow(chance)],
];

/** Any frame that is within `depth` decibels of the loudest. */
function loudFrame(powers: number[], depth: number, chance: Chance): number {
  // Powers are squared levels, hence the doubled depth: 12 decibels keeps frames with at least 6%
  // of the greatest power. The loudest frame passes too, so the choice isn't empty as long as
  // there is a frame.
  const loud = Math.max(...powers) * decibels(-2 * depth);
  return oneOf(
    chance,
    powers.flatMap((power, i) => (power >= loud ? [i] : [])),
  );
}

/** At most so many seconds around a loud moment, without the quiet ends. */
function excerpt(sound: Float32Array, seconds: number, chance: Chance, depth = 12): Float32Array {
  const powers = powersOf(sound);
  const middle = loudFrame(powers, depth, chance);
  const frames = Math.round((seconds * 1_000) / FRAME_MS);
  // Puts the loud frame 10 to 70% of the way into the window. If the sound is shorter than the
  // window, the upper bound turns negative, zero wins and the whole sound is taken.
  let from = Math.max(0, Math.min(powers.length - frames, middle - Math.floor(frames * between(chance, 0.1, 0.7))));
  let to = Math.min(powers.length, from + frames);
  // Trims frames more than 30 decibels below the chosen one. Looking one frame ahead leaves a
  // quiet frame before the onset, and the bound keeps the loud frame inside.
  while (powers[from + 1]! < powers[middle]! / 1_000 && from < middle - 1) from += 1;
  while (powers[to - 2]! < powers[middle]! / 1_000 && to > middle + 2) to -= 1;
  // If the frame just outside the cut is still within 20 decibels of the chosen one, the cut goes
  // through sound and needs a 60 ms fade. Otherwise 1 ms is enough and leaves a sharp onset
  // intact.
  const edge = (frame: number) => ((powers[frame] ?? 0) > powers[middle]! / 100 ? 0.06 : 0.001);
  return faded(sound.subarray(from * HOP, to * HOP), edge(from - 1), edge(to));
}

const faded = (sound: Float32Array, rise: number, fall: number) =>
  shape(sound, (_, t) => Math.max(0, Math.min(1, t / rise, (sound.length / SAMPLE_RATE - t) / fall)));

/**
 * A single cough in 55% of cases, otherwise two to eight.
 */
const coughsInFit = (chance: Chance) => (chance() < 0.55 ? 1 : 1 + upTo(chance, 7));

/** No free cough was to be had; put together from sneezes and voices, these keep "real" from meaning "no cough". */
function coughsOfRecordings(material: Material, chance: Chance): Float32Array {
  const loudPart = (sounds: Float32Array[], depth: number) => {
    const sound = oneOf(chance, sounds);
    const from = Math.max(0, loudFrame(powersOf(sound), depth, chance) - 1) * HOP;
    return sound.subarray(from, from + SAMPLE_RATE / 4);
  };
  const air = chance() < 0.5 ? atSpeed(loudPart(material.sneeze, 5), scaled(chance, 0.7, 1)) : undefined;
  const voices = oneOf(chance, [material.grunt, material.grunt, material.word]);
  return coughs(chance, coughsInFit(chance), { air, voice: atSpeed(loudPart(voices, 3), scaled(chance, 1, 1.5)) });
}

/** Sleepers talk into the pillow, and in any voice. */
function mumbled(speech: Float32Array, chance: Chance): Float32Array {
  const voice = atSpeed(speech, scaled(chance, 0.87, 1.15));
  return chance() < 0.3 ? dull(dull(voice, scaled(chance, 200, 1_000)), 1_500) : voice;
}

function mumbledSentence({ sentence }: Material, chance: Chance): Float32Array {
  return mumbled(excerpt(oneOf(chance, sentence), between(chance, 0.8, 3), chance), chance);
}

function clatterOfRecordings(material: Material, chance: Chance): Float32Array {
  return clatter(chance, recordedThing(excerpt(oneOf(chance, material.blow), 1, chance), chance));
}

function sourceOf(chance: Chance): Source {
  // A weighted draw: weights are taken off until nothing is left. A draw of 17 becomes 5, then 1,
  // then -13, and so picks the third source. The fallback covers a remainder left by rounding.
  let left = chance() * SOURCES.reduce((sum, [often]) => sum + often, 0);
  return SOURCES.find(([often]) => (left -= often) <= 0) ?? SOURCES[0]!;
}

/** Stretches of a recording in any order, each faded into the next. */
function lengthened(sound: Float32Array, chance: Chance): Float32Array {
  const scene = silence(SCENE_SECONDS);
  const fade = 0.4;
  const longest = sound.length / SAMPLE_RATE;
  // Starts one fade early, so the first fade-in is over when the scene begins; addTo skips samples
  // before zero.
  for (let at = -fade; at < SCENE_SECONDS;) {
    // At most 70% of the recording, so that the starting point can vary. The recording must last
    // more than about 0.57 seconds, or a stretch would be no longer than its fade and the loop
    // would not advance.
    const seconds = Math.min(between(chance, 2, 8), longest * 0.7);
    const from = Math.floor(chance() * (longest - seconds) * SAMPLE_RATE);
    const stretch = sound.subarray(from, from + Math.floor(seconds * SAMPLE_RATE));
    // The square root keeps the power even across an overlap: halfway, both gains are 0.71 and
    // their squares add up to 1.
    addTo(
      scene,
      shape(stretch, (_, t) => Math.sqrt(Math.max(0, Math.min(1, t / fade, (seconds - t) / fade)))),
      at,
    );
    at += seconds - fade;
  }
  return scene;
}

/** One or two of the app's own loops, as they come out of a phone's speaker. */
function soundscapeOf({ soundscape }: Material, chance: Chance): Float32Array {
  const scene = silence(SCENE_SECONDS);
  for (let layers = chance() < 0.7 ? 1 : 2; layers > 0; layers--) {
    const loop = oneOf(chance, soundscape);
    const seconds = loop.length / SAMPLE_RATE;
    const gain = decibels(between(chance, -10, 0)) / level(loop);
    // Begins at a random point before the scene, so the loop is already under way when the scene
    // starts.
    for (let at = -chance() * seconds; at < SCENE_SECONDS; at += seconds) addTo(scene, loop, at, gain);
  }
  const played = sharpen(sharpen(elsewhere(scene, chance, { size: 1 }), scaled(chance, 50, 500)), 100);
  return played.subarray(0, scene.length);
}

function backgroundOf(material: Material, playing: boolean, chance: Chance): Float32Array {
  const scene = sharpen(tinted(room(SCENE_SECONDS, chance), 6, chance), scaled(chance, 30, 120));
  if (playing) mixIn(scene, soundscapeOf(material, chance), 0, level(scene) * decibels(between(chance, 0, 30)));
  else if (chance() < 0.6) {
    const recorded = tinted(atSpeed(oneOf(chance, material.background), scaled(chance, 0.8, 1.25)), 6, chance);
    mixIn(scene, lengthened(recorded, chance), 0, level(scene) * decibels(between(chance, 8, 30)));
  }
  if (chance() < 0.3) addTo(scene, drips(SCENE_SECONDS, chance), 0, level(scene) * decibels(between(chance, -3, 8)));
  return chance() < 0.3 ? shape(scene, wander(chance, scaled(chance, 0.1, 3), between(chance, 0.5, 2.5))) : scene;
}

/** A scene of known sounds, heard through the ear of the engine. */
export function learnScene(material: Material, chance: Chance): Lesson[] {
  const playing = chance() < 0.22;
  const scene = backgroundOf(material, playing, chance);
  // Measured before any event is added, so event strengths refer to the background alone.
  const loudness = level(scene);
  const events = silence(SCENE_SECONDS);
  const laid: { kind: SoundKind; from: number; to: number }[] = [];
  const pause = chance() < (playing ? 0.3 : 0.85) ? 2 : 16;
  for (let at = between(chance, 3, 6); at < SCENE_SECONDS - 6;) {
    const [, kind, make] = sourceOf(chance);
    let sound = make(material, chance);
    // Not every sound begins at full strength.
    if (chance() < 0.25) sound = faded(sound, scaled(chance, 0.02, 0.12), 0.01);
    sound = elsewhere(sound, chance, { tint: kind === "breath" ? 3 : 8 });
    // The exponent favours faint events: a draw of 0.5 gives about 12 decibels above the
    // background, not the midpoint of 17.5.
    lay(events, sound, at, loudness, 2.5 + 30 * chance() ** 1.6);
    const end = at + sound.length / SAMPLE_RATE;
    // Kept in frames, to match what the finder reports, and begun two frames early.
    laid.push({ kind, from: (at * 1_000) / FRAME_MS - 2, to: (end * 1_000) / FRAME_MS });
    at = end + 0.8 + pause * chance();
  }
  addTo(scene, events, 0);

  const [own, all] = [powersOf(events), powersOf(scene)];
  const lessons: Lesson[] = [];
  const finder = new SoundFinder({
    onSound({ sound, at, circumstances }) {
      const [from, to] = [at + sound.first, at + sound.last];
      const [heard, other] = laid.filter((event) => event.from < to && event.to > from);
      // Compares peak powers over the reported frames. Below 1% the sound counts as room, even if
      // an event overlaps it; above 33% it takes the event's kind, provided just one overlaps. A
      // share of 0.2 yields no lesson.
      const share = Math.max(...own.slice(from, to + 2)) / Math.max(...all.slice(from, to + 2));
      // A drop that falls beside a faint sound is no lesson in either.
      const kind = share < 0.01 ? "room" : !other && share > 0.33 ? heard?.kind : undefined;
      // The picture is copied, so later changes to the finder's array can't reach the lesson.
      if (kind) lessons.push({ kind, picture: sound.picture.slice(), circumstances });
    },
  });
  finder.soundscape(playing);
  finder.push(scene);
  finder.pauseHere();
  return lessons;
}
