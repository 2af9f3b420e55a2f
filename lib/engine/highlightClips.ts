import type { HeardClip } from "./nightEar";
import type { NightFiles, Speaker, Voice } from "./ports";
import type { DetectedEvent } from "./types";

const PREFIX = "clip.";
/** So that one restless night doesn't fill the storage. */
const MOST_OF_A_KIND = 8;

export type KeptClip = DetectedEvent & { id: string };

/** The file that holds the sound of a clip. */
export const clipFile = (clipId: string) => PREFIX + clipId;
const worth = ({ confidence, durationMs }: DetectedEvent) => confidence * 100 + durationMs / 1000;

/** Keeps and plays the sounds of single events. */
export function createHighlightClips(files: NightFiles, speaker: Speaker) {
  let playing: Voice | null = null;

  function stop(): void {
    playing?.stop();
    playing = null;
  }

  return {
    /** The night's clips with the new one in their place, unless others of its kind are worth as much. */
    async keep(nightId: string, clips: KeptClip[], { event, wav }: HeardClip): Promise<KeptClip[]> {
      const added = { ...event, id: `${nightId}.${event.startedMs}` };
      const rivals = [...clips.filter(({ kind }) => kind === event.kind), added];
      const weakest = rivals.reduce((a, b) => (worth(b) <= worth(a) ? b : a));
      const gone = rivals.length > MOST_OF_A_KIND ? weakest : null;
      if (gone === added) return clips;
      await files.write(clipFile(added.id), wav);
      return [...clips.filter((clip) => clip !== gone), added];
    },
    drop: (clips: KeptClip[]) => files.remove(clips.map(({ id }) => clipFile(id))),
    async prune(nightIds: string[]): Promise<void> {
      const names = (await files.names()).filter((name) => name.startsWith(PREFIX));
      await files.remove(names.filter((name) => !nightIds.some((id) => name.startsWith(`${clipFile(id)}.`))));
    },
    async play(clipId: string): Promise<void> {
      stop();
      const wav = await files.bytes(clipFile(clipId));
      if (!wav) throw new Error("HIGHLIGHT_AUDIO_MISSING");
      const sound = await speaker.load(wav);
      await speaker.wake();
      stop();
      const voice = sound.voice({
        ended: () => {
          if (playing === voice) playing = null;
        },
      });
      voice.start(speaker.now());
      playing = voice;
    },
    stop,
    isPlaying: () => playing !== null,
  };
}

export type HighlightClips = ReturnType<typeof createHighlightClips>;
