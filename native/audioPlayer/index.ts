import { AudioManager, AudioRecorder } from "react-native-audio-api";

import { createAudioPlayer } from "./createAudioPlayer";
import { speaker } from "./speaker";

export type { LoopPlayer, ShippedFile } from "./types";

export const audioPlayer = createAudioPlayer(speaker, async () => {
  // The mode in which a night is recorded lets this be heard, too; the one below would take its microphone away.
  if (AudioRecorder.isRecordingOngoing()) return;
  AudioManager.setAudioSessionOptions({
    iosCategory: "playback",
    iosMode: "default",
    iosOptions: ["mixWithOthers"],
  });
});
