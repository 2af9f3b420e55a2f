import { AudioManager } from "react-native-audio-api";

import { createAudioPlayer } from "./createAudioPlayer";
import { speaker } from "./speaker";

export type { LoopPlayer, ShippedFile } from "./types";

export const audioPlayer = createAudioPlayer(speaker, async () => {
  AudioManager.setAudioSessionOptions({ iosCategory: "playback", iosOptions: ["mixWithOthers"] });
});
