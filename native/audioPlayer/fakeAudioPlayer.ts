import type { AudioPlayer, LoopPlayer, ShippedFile } from "./types";

/** Takes the app to the background and back. */
export function pageIs(visibility: "visible" | "hidden"): void {
  Object.defineProperty(document, "visibilityState", { configurable: true, value: visibility });
  document.dispatchEvent(new Event("visibilitychange"));
}

type FakeLoop = LoopPlayer & { playing: boolean; since: number | null };

function createFakeAudioPlayer() {
  const loops = new Map<ShippedFile, FakeLoop>();

  const audioPlayer: AudioPlayer = {
    prepare: async () => undefined,
    addressOf: async (file) => `file://${file}`,
    createLoop(file) {
      const loop: FakeLoop = {
        volume: 0,
        playing: false,
        since: null,
        play(since) {
          loop.playing = true;
          loop.since = since;
        },
        pause() {
          loop.playing = false;
        },
        release() {
          loop.playing = false;
          loops.delete(file);
        },
      };
      loops.set(file, loop);
      return loop;
    },
  };
  return {
    audioPlayer,
    /** What can be heard: the volume of each playing file that isn't silent. */
    heard: () => [...loops.values()].filter(({ playing, volume }) => playing && volume > 0).map(({ volume }) => volume),
    /** The system silences everything, as in the background. */
    silence: () => loops.forEach((loop) => loop.pause()),
  };
}

/** Loops without a sound, for tests. */
export const fakeAudioPlayer = createFakeAudioPlayer();
