import { createNightEar, type EarOptions, type EarReport, type NightEar } from "@/lib/engine/nightEar";
import { createResampler } from "@/lib/engine/resampler";
import type { NightReading } from "@/lib/engine/types";

export type ToEar =
  | { type: "microphone"; sounds: MessagePort; rate: number }
  | { type: "begin"; options: EarOptions }
  | { type: "soundscape"; playing: boolean }
  | { type: "finish" };

export type FromEar =
  { type: "ready" } | { type: "report"; report: EarReport } | { type: "finished"; reading: NightReading | null };

/** What the audio thread sends: samples, and the moment at which the last of them was heard. */
export type Heard = { samples: Float32Array; until: number };

// The night is analysed here, so that the page never stutters and a hidden tab loses nothing.
const page = globalThis as unknown as {
  postMessage(message: FromEar): void;
  onmessage: (event: MessageEvent<ToEar>) => void;
};

let ear: NightEar | null = null;

function begin(options: EarOptions): void {
  const report = (news: EarReport) => page.postMessage({ type: "report", report: news });
  if (process.env.EXPO_PUBLIC_DESK === "1") {
    // A static import would end up in release builds, too.
    // eslint-disable-next-line @typescript-eslint/no-require-imports
    const { listenSince } = require("@/lib/engine/deskNight") as typeof import("@/lib/engine/deskNight");
    ear = createNightEar(options, report, listenSince(options.startedAt));
  } else {
    ear = createNightEar(options, report);
  }
}

function listenTo(sounds: MessagePort, rate: number): void {
  const resample = createResampler(rate);
  sounds.onmessage = ({ data }: MessageEvent<Heard>) => ear?.hear(resample(data.samples), data.until);
}

page.onmessage = ({ data }) => {
  if (data.type === "microphone") listenTo(data.sounds, data.rate);
  if (data.type === "begin") begin(data.options);
  if (data.type === "soundscape") ear?.soundscape(data.playing);
  if (data.type === "finish") page.postMessage({ type: "finished", reading: ear?.finish(Date.now()) ?? null });
};

page.postMessage({ type: "ready" });
