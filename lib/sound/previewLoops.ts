import { audioPlayer, type LoopPlayer } from "@/native/audioPlayer";

import { SOUND_IDS, type SoundId, type SoundVolumes } from "./mix";
import { SOUND_SOURCES } from "./soundSources";

export const HANDOFF_FADE_MS = 1_000;
const FADE_STEPS = 5;

const loops = new Map<SoundId, LoopPlayer>();

// One sound that can't play never silences the others, nor the screen that asked for it.
function quietly(work: () => void): void {
  try {
    work();
  } catch {
    // The next second tries again.
  }
}

function follow(id: SoundId, volume: number, since: number): void {
  let loop = loops.get(id);
  if (!loop) {
    if (volume <= 0) return;
    loop = audioPlayer.createLoop(SOUND_SOURCES[id]);
    loops.set(id, loop);
  }
  loop.volume = volume;
  if (volume > 0 && !loop.playing) loop.play(since);
}

/** Also brings back what the background or a call has silenced. */
export function playLoops(volumes: SoundVolumes, since: number): void {
  for (const id of SOUND_IDS) quietly(() => follow(id, volumes[id], since));
}

export function releaseLoops(): void {
  for (const loop of loops.values()) quietly(() => loop.release());
  loops.clear();
}

/** Lets go of the loops at once, so that a new preview gets its own while these still fade. */
export function fadeOutLoops(): void {
  const fading = [...loops.values()].map((loop) => ({ loop, from: loop.volume }));
  loops.clear();
  for (let step = 1; step <= FADE_STEPS; step += 1) {
    const share = 1 - step / FADE_STEPS;
    const fade = () => {
      for (const { loop, from } of fading) {
        quietly(() => {
          if (share > 0) loop.volume = from * share;
          else loop.release();
        });
      }
    };
    setTimeout(fade, (step * HANDOFF_FADE_MS) / FADE_STEPS);
  }
}
