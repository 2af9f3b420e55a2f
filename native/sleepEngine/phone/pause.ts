import { Platform } from "react-native";
import { AudioContext, AudioManager } from "react-native-audio-api";

import type { Pause } from "@/lib/engine/ports";
import { backgroundTimer } from "@/native/backgroundTimer";

/** Without an open microphone Android may put the processor to sleep. A silence keeps it awake and tells the time. */
function pauseBySilence(ms: number, run: () => void): () => void {
  const context = new AudioContext();
  const silence = context.createConstantSource();
  silence.offset.value = 0;
  silence.connect(context.destination);
  silence.onEnded = run;
  silence.start(context.currentTime);
  silence.stop(context.currentTime + ms / 1000);
  return () => {
    silence.onEnded = null;
    context.close().catch(() => undefined);
  };
}

/** Waits, but no longer than until a call is over. */
export const pause: Pause = (ms, run) => {
  const stop = () => {
    cancelTimer();
    call.remove();
    endSilence();
  };
  const once = () => {
    stop();
    run();
  };
  const cancelTimer = backgroundTimer(ms, once);
  const call = AudioManager.addSystemEventListener("interruption", ({ type }) => {
    if (type === "ended") once();
  });
  const endSilence = Platform.OS === "android" ? pauseBySilence(ms, once) : () => undefined;
  return stop;
};
