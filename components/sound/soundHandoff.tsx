import { useEffect } from "react";

import { useIdentity } from "@/lib/account/auth";
import { useApp } from "@/lib/night/app";
import { setListener } from "@/lib/sound/listener";
import { endOvernightSound, handOffSound, restoreOvernightSound, stopSound } from "@/lib/sound/soundPlayer";
import { getSoundState } from "@/lib/sound/soundState";

/** Moves the sound that plays into the night when it begins, and forgets it when the night ends. */
export function SoundHandoff() {
  const { isRecording } = useApp();
  const identity = useIdentity();

  useEffect(() => setListener(identity), [identity]);

  useEffect(() => {
    if (!isRecording) {
      endOvernightSound();
      return undefined;
    }
    let recording = true;
    const enterNight = async () => {
      await handOffSound();
      if (recording) await restoreOvernightSound();
      // If the night ended during the handoff, its sound must not stay behind.
      if (!recording && getSoundState().overnight) stopSound();
    };
    void enterNight();
    return () => {
      recording = false;
    };
  }, [isRecording]);

  return null;
}
