import { createSpeaker, SOUND_RATE } from "./createSpeaker";

export const speaker = createSpeaker<AudioNode, AudioBufferSourceNode, AudioBuffer, AudioContext>({
  open: () => new AudioContext({ sampleRate: SOUND_RATE }),
  async decode(context, from) {
    if (typeof from !== "string") return context.decodeAudioData(from.slice(0));
    const response = await fetch(from);
    if (!response.ok) throw new Error(`The sound answered ${response.status}.`);
    return context.decodeAudioData(await response.arrayBuffer());
  },
  onEnded(source, ended) {
    source.onended = ended;
  },
});
