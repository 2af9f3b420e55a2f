import type { EarReport } from "@/lib/engine/nightEar";
import type { Listening } from "@/lib/engine/ports";
import type { NightReading } from "@/lib/engine/types";

import type { FromEar, ToEar } from "./earWorker";
import { keptFile } from "./keptFile";
import { type BrowserMicrophone, openMicrophone } from "./microphone";

// The bundler builds the worker apart, and puts its address in the place of this call.
declare const require: { unstable_resolveWorker(module: string): string };

export const earCode = keptFile(() => require.unstable_resolveWorker("./earWorker"));

/** Joins the microphone to the analysis in its worker; the page itself never sees the sound. */
export function listen(report: (report: EarReport) => void): Listening {
  const worker = new Worker(earCode.address());
  const send = (message: ToEar, handedOver: Transferable[] = []) => worker.postMessage(message, handedOver);
  let microphone: BrowserMicrophone | null = null;
  let finished: (reading: NightReading | null) => void;

  const ready = new Promise<void>((resolve, reject) => {
    worker.onerror = reject;
    worker.onmessage = ({ data }: MessageEvent<FromEar>) => {
      if (data.type === "ready") resolve();
      if (data.type === "report") report(data.report);
      if (data.type === "finished") finished(data.reading);
    };
  });
  ready.catch(() => undefined);

  function shut(): void {
    microphone?.close();
    microphone = null;
  }

  return {
    async open(lost) {
      const opened = await openMicrophone(lost);
      microphone = opened;
      await ready;
      send({ type: "microphone", sounds: opened.sounds, rate: opened.rate }, [opened.sounds]);
    },
    shut,
    begin: (options) => send({ type: "begin", options }),
    soundscape: (playing) => send({ type: "soundscape", playing }),
    async finish() {
      shut();
      const reading = new Promise<NightReading | null>((resolve) => (finished = resolve));
      send({ type: "finish" });
      return reading.finally(() => worker.terminate());
    },
  };
}
