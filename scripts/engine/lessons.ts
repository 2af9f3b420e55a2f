import { SoundFinder } from "@/lib/engine/analysis/soundFinder";
import { SOUND_KINDS, type SoundKind } from "@/lib/engine/analysis/soundKinds";
import { SAMPLE_RATE } from "@/lib/engine/types";

import type { Recording } from "./recordings";
import { clatter } from "./householdSounds";
import { between, type Chance, elsewhere, lay, level, oneOf } from "./signal";
import { babble, breath, coughs, room, rustle, snorer } from "./sleeperSounds";

export type Lesson = { kind: number; traits: Float32Array };
export type Material = { recordings: Recording[]; sentences: Float32Array[] };

/** Machines that run on and on are part of the room. */
const STEADY = /helicopter|vacuum|street|running-tap|bike|clock-tick/;
const SCENE_SECONDS = 240;

/** Parts of a recording as they'd come in a night: never longer than a few seconds. */
function part(sound: Float32Array, seconds: number, chance: Chance): Float32Array {
  const length = Math.min(sound.length, Math.round(seconds * SAMPLE_RATE));
  const start = Math.floor(chance() * (sound.length - length));
  const edge = SAMPLE_RATE / 20;
  return sound.slice(start, start + length).map((sample, i) => sample * Math.min(1, i / edge, (length - i) / edge));
}

function soundOf(kind: SoundKind, { recordings, sentences }: Material, chance: Chance): Float32Array {
  const recorded = (label: string) =>
    oneOf(chance, recordings.filter((recording) => recording.label === label && !STEADY.test(recording.name))).samples;
  switch (kind) {
    case "snore":
      return chance() < 0.3 ? recorded("snore") : snorer(chance)(chance);
    case "cough":
      return coughs(chance);
    case "talk":
      if (chance() < 0.5) return part(recorded("talk"), between(chance, 1, 7), chance);
      return chance() < 0.9 ? part(oneOf(chance, sentences), between(chance, 1, 6), chance) : babble(chance);
    case "movement":
      return rustle(chance);
    case "noise":
      return chance() < 0.5 ? part(recorded("household"), between(chance, 0.6, 5), chance) : clatter(chance);
    case "breath":
      return breath(chance);
  }
}

function backgroundOf({ recordings }: Material, chance: Chance): Float32Array {
  if (chance() < 0.6) return room(SCENE_SECONDS, chance);
  const steady = recordings.filter(({ label }) => label === "rain-wind" || label === "quiet-or-fan");
  const rain = oneOf(chance, steady).samples;
  // Forwards and backwards by turns, so that there's no seam to hear.
  return new Float32Array(SCENE_SECONDS * SAMPLE_RATE).map((_, i) => {
    const at = i % (2 * rain.length - 2);
    return rain[at < rain.length ? at : 2 * rain.length - 2 - at]!;
  });
}

/** A scene of known sounds, heard through the ear of the engine. */
export function learnScene(material: Material, chance: Chance): Lesson[] {
  const scene = backgroundOf(material, chance);
  const loudness = level(scene);
  const laid: { kind: number; from: number; to: number }[] = [];
  for (let at = 4; at < SCENE_SECONDS - 12; ) {
    const kind = Math.floor(chance() * SOUND_KINDS.length);
    const sound = elsewhere(soundOf(SOUND_KINDS[kind]!, material, chance), chance);
    lay(scene, sound, at, loudness, between(chance, 3, 30));
    const end = at + sound.length / SAMPLE_RATE;
    laid.push({ kind, from: at * 1000 - 100, to: end * 1000 + 300 });
    at = end + between(chance, 1.2, 3.5);
  }
  const lessons: Lesson[] = [];
  const finder = new SoundFinder({
    onSound: (sound, frame) => {
      if (sound.prominence < 3) return;
      const from = (frame + sound.first) * 20;
      const to = (frame + sound.last) * 20;
      const heard = laid.filter((event) => event.from < to && event.to > from);
      if (heard.length === 1) lessons.push({ kind: heard[0]!.kind, traits: Float32Array.from(sound.traits) });
    },
  });
  finder.push(scene);
  finder.pauseHere();
  return lessons;
}

