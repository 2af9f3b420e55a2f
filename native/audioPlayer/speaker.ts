import { Platform } from "react-native";
import { type AudioBuffer, type AudioBufferSourceNode, AudioContext, type AudioNode } from "react-native-audio-api";

import { createSpeaker, SOUND_RATE } from "./createSpeaker";

export const speaker = createSpeaker<AudioNode, AudioBufferSourceNode, AudioBuffer, AudioContext>({
  open: () => new AudioContext({ sampleRate: SOUND_RATE }),
  decode: (context, from) => context.decodeAudioData(from),
  onEnded(source, ended) {
    source.onEnded = ended;
  },
  oneEngine: Platform.OS === "ios",
});
