import { EngineError } from "@/lib/engine/engineError";

import { wakeAudio } from "./audio";

const CHUNK_SECONDS = 0.5;
const BLOCK = 128;

// Runs on the audio thread, which takes its code as a file of its own. A hidden tab doesn't slow it down.
const CATCHER = `
registerProcessor("catcher", class extends AudioWorkletProcessor {
  constructor({ processorOptions: { length } }) {
    super();
    this.chunk = new Float32Array(length);
    this.held = 0;
    this.port.onmessage = ({ data }) => { this.sounds = data; };
  }
  process([[samples]]) {
    if (this.sounds === null) return false;
    if (!samples || !this.sounds) return true;
    this.chunk.set(samples, this.held);
    this.held += samples.length;
    if (this.held < this.chunk.length) return true;
    this.sounds.postMessage({ samples: this.chunk, until: Date.now() });
    this.held = 0;
    return true;
  }
});
`;

let catcher: Promise<void> | null = null;

function addCatcher(context: AudioContext): Promise<void> {
  const address = URL.createObjectURL(new Blob([CATCHER], { type: "text/javascript" }));
  return context.audioWorklet.addModule(address).finally(() => URL.revokeObjectURL(address));
}

async function askForMicrophone(): Promise<MediaStream> {
  try {
    return await navigator.mediaDevices.getUserMedia({
      audio: { channelCount: 1, echoCancellation: false, noiseSuppression: false, autoGainControl: false },
    });
  } catch (failure) {
    const denied = failure instanceof DOMException && failure.name === "NotAllowedError";
    throw new EngineError(denied ? "ERR_MICROPHONE_DENIED" : "ERR_RECORDING_FAILED", failure);
  }
}

export type BrowserMicrophone = {
  /** Where the sounds come out, half a second at a time. */
  sounds: MessagePort;
  rate: number;
  close(): void;
};

export async function openMicrophone(lost: () => void): Promise<BrowserMicrophone> {
  const stream = await askForMicrophone();
  const [track] = stream.getAudioTracks();
  try {
    const context = await wakeAudio();
    await (catcher ??= addCatcher(context));
    const source = new MediaStreamAudioSourceNode(context, { mediaStream: stream });
    const node = new AudioWorkletNode(context, "catcher", {
      channelCount: 1,
      channelCountMode: "explicit",
      processorOptions: { length: Math.round((CHUNK_SECONDS * context.sampleRate) / BLOCK) * BLOCK },
    });
    const { port1, port2 } = new MessageChannel();
    node.port.postMessage(port1, [port1]);
    // The silence of a muted microphone is no quiet room, so none of it is heard.
    const hear = () => (track?.muted ? source.disconnect() : source.connect(node));
    hear();
    node.connect(context.destination);
    track?.addEventListener("mute", hear);
    track?.addEventListener("unmute", hear);
    track?.addEventListener("ended", lost);
    context.addEventListener("statechange", lost);
    return {
      sounds: port2,
      rate: context.sampleRate,
      close() {
        context.removeEventListener("statechange", lost);
        stream.getTracks().forEach((one) => one.stop());
        node.port.postMessage(null);
        source.disconnect();
        node.disconnect();
      },
    };
  } catch (failure) {
    stream.getTracks().forEach((one) => one.stop());
    throw failure;
  }
}
