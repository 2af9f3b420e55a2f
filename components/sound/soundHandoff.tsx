import { useEffect } from "react";

import { useApp } from "@/lib/night/app";
import { endOvernightSound, handOffSound, restoreOvernightSound, stopSound } from "@/lib/sound/soundPlayer";
import { getSoundState } from "@/lib/sound/soundState";

/** Moves the sound that plays into the night when it begins, and forgets it when the night ends. */
export function SoundHandoff() {
  const { isRecording } = useApp();

  useEffect(() => {
    if (!isRecording) {
      endOvernightSound();
      return undefined;
    }
    let recording = true;
    const enterNight = async () => {
      await handOffSound();
      if (recording) await restoreOvernightSound();
      // A night that ended meanwhile has left a sound behind that nobody records beside.
      if (!recording && getSoundState().overnight) stopSound();
    };
    void enterNight();
    return () => {
      recording = false;
    };
  }, [isRecording]);

  return null;
}
