import { Asset } from "expo-asset";
import { AppState } from "react-native";

import type { Sound, Voice } from "@/lib/engine/ports";

import type { SharedSpeaker } from "./createSpeaker";
import type { AudioPlayer, LoopPlayer, ShippedFile } from "./types";

/** How long a change of volume takes, in seconds. */
const GLIDE = 0.2;

export function createAudioPlayer(speaker: SharedSpeaker, setMode: () => Promise<void>): AudioPlayer {
  const loops = new Set<LoopPlayer>();
  const ignore = () => undefined;
  const away = () => AppState.currentState === "background";

  AppState.addEventListener("change", () => {
    if (away()) loops.forEach((loop) => loop.pause());
  });

  const addressOf = async (file: ShippedFile) => (await Asset.fromModule(file).downloadAsync()).localUri;

  const load = async (file: ShippedFile): Promise<Sound> => {
    const address = await addressOf(file);
    if (!address) throw new Error("The sound has no local copy.");
    return speaker.load(address);
  };

  function createLoop(file: ShippedFile): LoopPlayer {
    let sound: Promise<Sound> | null = null;
    let voice: Voice | null = null;
    let volume = 0;
    let wanted = false;

    const glide = (from: number, to: number) => {
      if (!voice) return;
      const now = speaker.now();
      voice.volume.cancelScheduledValues(now);
      voice.volume.setValueAtTime(from, now);
      voice.volume.linearRampToValueAtTime(to, now + GLIDE);
    };

    const begin = async (since: number) => {
      sound ??= load(file);
      const { voice: createVoice, seconds } = await sound;
      if (!wanted || voice) return;
      const begun: Voice = createVoice({
        loopFrom: 0,
        ended() {
          // Its output is given up, and the next call plays on another.
          if (voice !== begun) return;
          voice = null;
          wanted = false;
        },
      });
      voice = begun;
      glide(0, volume);
      voice.start(speaker.now(), (Math.max(0, Date.now() - since) / 1000) % seconds);
    };

    const loop: LoopPlayer = {
      get volume() {
        return volume;
      },
      set volume(next) {
        if (next === volume) return;
        glide(volume, next);
        volume = next;
      },
      get playing() {
        return wanted && speaker.awake;
      },
      play(since) {
        if (away()) return;
        speaker.wake().catch(ignore);
        if (wanted) return;
        wanted = true;
        begin(since).catch(() => {
          // The next call tries again.
          sound = null;
          wanted = false;
        });
      },
      pause() {
        wanted = false;
        glide(volume, 0);
        voice?.stop(speaker.now() + GLIDE);
        voice = null;
      },
      release() {
        loop.pause();
        loops.delete(loop);
      },
    };
    loops.add(loop);
    return loop;
  }

  return {
    prepare() {
      // The mode comes first, or waking would stop other apps' sound. A browser wakes only within the tap: no await.
      const mode = setMode();
      speaker.wake().catch(ignore);
      return mode;
    },
    createLoop,
    addressOf,
  };
}
