import { AudioManager, AudioRecorder } from "react-native-audio-api";

import { createAudioPlayer } from "./createAudioPlayer";
import { speaker } from "./speaker";

export type { LoopPlayer, ShippedFile } from "./types";

export const audioPlayer = createAudioPlayer(speaker, async () => {
  // The recording's audio session allows playback already; the options below would cut off its microphone.
  if (AudioRecorder.isRecordingOngoing()) return;
  AudioManager.setAudioSessionOptions({
    iosCategory: "playback",
    iosMode: "default",
    iosOptions: ["mixWithOthers"],
  });
});
