import { registerAccountTeardown } from "@/lib/app/accountData";

import { stopSound } from "./soundPlayer";
import { getSoundState } from "./soundState";
import { disarmWindDown } from "./windDown";

let listener: string | null = null;

/**
 * One person's wind-down doesn't play on for the next, whose night it would start. A running night keeps its sound.
 */
export function setListener(identity: string | null): void {
  if (listener !== null && listener !== identity && !getSoundState().overnight) {
    disarmWindDown();
    stopSound();
  }
  listener = identity;
}

registerAccountTeardown(() => setListener(null));
