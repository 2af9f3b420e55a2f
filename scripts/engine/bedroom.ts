import { lay, level, seeded } from "./signal";
import { room, rustle, snorer } from "./sleeperSounds";
import { babble, coughs } from "./throatSounds";
import { writeWav } from "./wav";

/** A bedroom made by rule: snoring, a cough, some talk and a turn in bed, over and over. Half a minute has them all. */
export function bedroom(seconds: number, seed = 7): Float32Array {
  const chance = seeded(seed);
  const sound = room(seconds, chance);
  const loudness = level(sound);
  const snore = snorer(seeded(seed + 1));
  for (let start = 0; start < seconds; start += 30) {
    for (const at of [3, 7, 11]) lay(sound, snore(chance), start + at, loudness, 22);
    lay(sound, coughs(chance, 2), start + 16, loudness, 25);
    lay(sound, babble(chance, 3), start + 20.5, loudness, 22);
    lay(sound, rustle(chance, 2), start + 26.5, loudness, 18);
  }
  return sound;
}

/** Writes it for a browser that takes a file as its microphone. */
export function writeBedroomWav(path: string, seconds: number): void {
  const sound = bedroom(seconds);
  const peak = sound.reduce((most, sample) => Math.max(most, Math.abs(sample)), 0);
  writeWav(
    path,
    sound.map((sample) => (sample / peak) * 0.8),
  );
}
