import { createAudioPlayer } from "./createAudioPlayer";
import { speaker } from "./speaker";

export type { LoopPlayer, ShippedFile } from "./types";

// A page plays beside other apps by itself.
export const audioPlayer = createAudioPlayer(speaker, async () => undefined);
