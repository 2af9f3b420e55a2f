import type { Speaker } from "@/lib/engine/ports";

const WAKE_MS = 3_000;

let shared: AudioContext | null = null;

/** One context hears and plays, as the browser limits their number. */
export function audioContext(): AudioContext {
  return (shared ??= new AudioContext({ latencyHint: "playback" }));
}

/** A page that nobody has touched yet may not use sound; the browser then just never answers. */
export async function wakeAudio(): Promise<AudioContext> {
  const context = audioContext();
  const awake = () => context.state === "running";
  if (awake()) return context;
  await Promise.race([context.resume(), new Promise((resolve) => setTimeout(resolve, WAKE_MS))]);
  if (!awake()) throw new Error("The browser doesn't let this page use sound yet.");
  return context;
}

export const speaker: Speaker = {
  now: () => audioContext().currentTime,
  wake: async () => void (await wakeAudio()),
  async load(source) {
    const context = audioContext();
    const file = typeof source === "string" ? await (await fetch(source)).arrayBuffer() : source;
    const buffer = await context.decodeAudioData(file);
    return {
      seconds: buffer.duration,
      voice({ loopFrom, ended }) {
        const node = new AudioBufferSourceNode(context, {
          buffer,
          loop: loopFrom !== undefined,
          loopStart: loopFrom,
          loopEnd: buffer.duration,
        });
        const gain = new GainNode(context);
        node.connect(gain).connect(context.destination);
        node.onended = () => {
          gain.disconnect();
          ended?.();
        };
        return { volume: gain.gain, start: (when, offset) => node.start(when, offset), stop: (when) => node.stop(when) };
      },
    };
  },
};
