import { createNightListener } from "@/lib/engine/nightListener";

import { lay, level, seeded } from "./signal";
import { breath, room, rustle, snorer } from "./sleeperSounds";
import { babble, coughs } from "./throatSounds";

const SCENE_SECONDS = 300;
const BLOCK = 4096;

/** Five minutes of a night: half a minute of snoring, a cough, a turn in bed, a word or two, and else quiet. */
function scene(seed: number): Float32Array {
  const chance = seeded(seed);
  const sound = room(SCENE_SECONDS, chance);
  const loudness = level(sound);
  const snore = snorer(chance);
  for (let at = 20; at < 50; at += 4) lay(sound, snore(chance), at, loudness, 18);
  for (let at = 60; at < 100; at += 4) lay(sound, breath(chance), at, loudness, 3);
  lay(sound, coughs(chance, 3), 120, loudness, 20);
  lay(sound, rustle(chance, 3), 160, loudness, 15);
  if (seed === 1) lay(sound, babble(chance, 3), 200, loudness, 18);
  return sound;
}

/** Lets the engine listen to a night, and tells how fast it was and how much memory it came to hold. */
export function measureNight(hours: number): { realTimeFactor: number; growthBytes: number } {
  const scenes = [1, 2, 3].map(scene);
  const listener = createNightListener({ v2: true, background: false });
  const settle = () => {
    globalThis.gc?.();
    const { heapUsed, arrayBuffers } = process.memoryUsage();
    return heapUsed + arrayBuffers;
  };
  // The first scene also gives the compiler its time.
  feed(scenes[0]!);
  const before = settle();
  const began = process.cpuUsage();
  for (let n = 1; n * SCENE_SECONDS < hours * 3_600; n++) feed(scenes[n % scenes.length]!);
  const reading = listener.finish();
  // The processor's time, so that other work on the machine doesn't count.
  const { user, system } = process.cpuUsage(began);
  const growthBytes = Math.max(0, settle() - before);
  return { realTimeFactor: ((reading.durationMs - SCENE_SECONDS * 1_000) * 1_000) / (user + system), growthBytes };

  function feed(samples: Float32Array): void {
    for (let at = 0; at < samples.length; at += BLOCK) listener.push(samples.subarray(at, at + BLOCK));
    listener.read();
  }
}
