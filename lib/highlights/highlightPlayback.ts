import { HIGHLIGHT_MAX_MS } from "@/lib/analysis/highlights";
import { isHighlightAudioPlaying, playHighlightAudio, stopHighlightAudio } from "@/lib/night/sleepEngine";
import { createObservable } from "@/lib/store/observable";
import { createSerialQueue } from "@/lib/store/serialQueue";

export type HighlightPlaybackState = {
  /** The clip that starts, plays or has just ended; null after a stop. */
  clipId: string | null;
  busy: boolean;
  playing: boolean;
  failed: boolean;
};

type ClipEngine = { play(clipId: string): Promise<void>; stop(): Promise<void>; isPlaying(): Promise<boolean> };
type OnResult = (result: "started" | "failed") => void;

const STOPPED: HighlightPlaybackState = { clipId: null, busy: false, playing: false, failed: false };
const ignore = () => {};

/** Plays one clip at a time. Engine calls never overlap, and a request that was replaced changes nothing. */
export function createHighlightPlayback(engine: ClipEngine) {
  const { getSnapshot, subscribe, publish } = createObservable(STOPPED);
  const queue = createSerialQueue();
  let request = 0;
  let cap: ReturnType<typeof setTimeout> | undefined;
  let polling: Promise<void> | null = null;

  const enqueue = (task: () => Promise<void>) => queue.run(task).catch(ignore);
  const silence = () => engine.stop().catch(ignore);

  function replaceRequest(state: HighlightPlaybackState): number {
    const own = ++request;
    clearTimeout(cap);
    publish(state);
    return own;
  }

  function stop(): Promise<void> {
    replaceRequest(STOPPED);
    return enqueue(silence);
  }

  function play(clipId: string, onResult?: OnResult): Promise<void> {
    const own = replaceRequest({ ...STOPPED, clipId, busy: true });
    return enqueue(async () => {
      if (own !== request) return;
      try {
        await engine.stop();
        if (own !== request) return;
        await engine.play(clipId);
      } catch {
        await silence();
        if (own !== request) return;
        publish({ busy: false, failed: true });
        return onResult?.("failed");
      }
      if (own !== request) return silence();
      cap = setTimeout(stop, HIGHLIGHT_MAX_MS);
      publish({ busy: false, playing: true });
      onResult?.("started");
    });
  }

  async function noticeEnd(own: number): Promise<void> {
    if (own !== request || !getSnapshot().playing) return;
    const sounds = await engine.isPlaying().catch(() => null);
    if (sounds || (sounds === false && own !== request)) return;
    await silence();
    if (own === request) publish({ playing: false, failed: sounds === null });
  }

  /** The engine doesn't say when a clip has ended; this asks. */
  function poll(): Promise<void> {
    if (!polling && getSnapshot().playing) {
      const own = request;
      polling = enqueue(() => noticeEnd(own)).finally(() => (polling = null));
    }
    return polling ?? Promise.resolve();
  }

  return { getSnapshot, subscribe, play, stop, poll };
}

export const highlightPlayback = createHighlightPlayback({
  play: playHighlightAudio,
  stop: stopHighlightAudio,
  isPlaying: isHighlightAudioPlaying,
});
