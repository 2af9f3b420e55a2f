import type { Speaker, VolumeControl } from "@/lib/engine/ports";
import { backgroundTimer } from "@/native/backgroundTimer";

/** The shipped sounds' own rate: at any other, each loop would be resampled separately and click where it repeats. */
export const SOUND_RATE = 22_050;

/** The audio context is suspended after this long without use, to save battery. */
const REST_AFTER_MS = 2_000;
const WAKE_MS = 3_000;

type AudioNodeOf<Node> = { connect(to: Node): unknown; disconnect(): void };

type SourceOf<Buffer> = {
  buffer: Buffer | null;
  loop: boolean;
  loopStart: number;
  start(when: number, offset?: number): void;
  stop(when?: number): void;
};

/** What the browser's audio context and the phones' have in common. */
type ContextOf<Node extends AudioNodeOf<Node>, Source extends SourceOf<Buffer>, Buffer> = {
  readonly state: string;
  readonly currentTime: number;
  readonly destination: Node;
  resume(): Promise<void>;
  suspend(): Promise<void>;
  createBufferSource(): Source & Node;
  createGain(): Node & { readonly gain: VolumeControl };
};

export type SharedSpeaker = Speaker & {
  /** False while the system or the browser holds the sound back. */
  readonly awake: boolean;
};

type Platform<Context, Source, Buffer> = {
  open(): Context;
  decode(context: Context, source: string | ArrayBuffer): Promise<Buffer>;
  onEnded(source: Source, ended: () => void): void;
};

/** The app's one output. It opens when it is first needed and sleeps while nothing plays. */
export function createSpeaker<
  Node extends AudioNodeOf<Node>,
  Source extends SourceOf<Buffer>,
  Buffer extends { readonly duration: number },
  Context extends ContextOf<Node, Source, Buffer>,
>({ open, decode, onEnded }: Platform<Context, Source, Buffer>): SharedSpeaker {
  let opened: Context | null = null;
  let sounding = 0;
  let cancelRest: (() => void) | undefined;

  const context = () => (opened ??= open());
  const restSoon = () => {
    cancelRest?.();
    cancelRest = backgroundTimer(REST_AFTER_MS, () => {
      if (!sounding) opened?.suspend().catch(() => undefined);
    });
  };

  return {
    get awake() {
      return opened?.state === "running";
    },
    now: () => context().currentTime,
    async wake() {
      restSoon();
      const output = context();
      const awake = () => output.state === "running";
      if (awake()) return;
      // Before the first user gesture a browser blocks audio, and the promise never settles.
      await Promise.race([output.resume(), new Promise<void>((resolve) => backgroundTimer(WAKE_MS, resolve))]);
      if (!awake()) throw new Error("This device doesn't let the app play yet.");
    },
    async load(from) {
      const buffer = await decode(context(), from);
      return {
        seconds: buffer.duration,
        voice({ loopFrom, ended }) {
          const source = context().createBufferSource();
          const gain = context().createGain();
          source.buffer = buffer;
          if (loopFrom !== undefined) {
            source.loop = true;
            source.loopStart = loopFrom;
          }
          source.connect(gain);
          gain.connect(context().destination);
          onEnded(source, () => {
            sounding -= 1;
            restSoon();
            gain.disconnect();
            ended?.();
          });
          return {
            volume: gain.gain,
            start(when, offset = 0) {
              source.start(when, offset);
              sounding += 1;
            },
            stop: (when) => source.stop(when),
          };
        },
      };
    },
  };
}
