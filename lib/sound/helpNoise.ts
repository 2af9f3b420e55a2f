import { twoDigits } from "@/lib/time/clockTime";
import { MINUTE } from "@/lib/time/durations";

import { DEFAULT_MIX, editMix, type Mix, playableMix, type SoundId } from "./mix";
import type { SoundState } from "./soundState";
import { playedToEnd } from "./windDown";

export const HELP_NOISE_MINUTES = 5;
export const HELP_NOISE_LENGTHS = [5, 10, 15, 30] as const;
/** Who still lies awake this long after the night began may want help. */
export const HELP_CHIP_AFTER_MS = 10 * MINUTE;

export type HelpNoiseChoice = { id?: SoundId; minutes?: (typeof HELP_NOISE_LENGTHS)[number] };

/** The help noise that the sleep screen has started. */
export type HelpNoiseRun = {
  key: string;
  /** Started during a night, or handed over to one since. */
  recording: boolean;
};

export type HelpNoiseMode = "preview" | "overnight" | "unavailable";

/** The bedtime plan's sound, a few minutes of it, as far as the user chose nothing else. */
export function helpNoiseMix(planned: Mix | null | undefined, choice: HelpNoiseChoice): { mix: Mix } {
  const { id, minutes = HELP_NOISE_MINUTES } = choice;
  return playableMix(editMix(planned ?? DEFAULT_MIX, { id, minutes }));
}

export function helpNoiseMode(recording: boolean, canPlaySoundscape: boolean): HelpNoiseMode {
  if (!recording) return "preview";
  return canPlaySoundscape ? "overnight" : "unavailable";
}

type SleepScreen = { recording: boolean; focused: boolean; busy: boolean; savePending: boolean };

/** What the sleep screen does after the sound changed from `previous` to `current`. */
export function helpNoiseStep(
  run: HelpNoiseRun | null,
  previous: SoundState,
  current: SoundState,
  screen: SleepScreen,
): "tracking" | "start" | "blocked" | "done" | null {
  if (!run || !previous.playing || previous.key !== run.key) return null;
  if (current.playing && current.key === run.key) {
    return current.overnight && !previous.overnight && !run.recording ? "tracking" : null;
  }
  if (run.recording || previous.overnight || screen.recording) return "done";
  if (!playedToEnd(previous) || !screen.focused) return "done";
  return screen.busy || screen.savePending ? "blocked" : "start";
}

/** Milliseconds until the help chip is due; a night whose start can't be read makes it due at once. */
export function helpChipDelay(wanted: boolean, startedAt: string | null | undefined, now: number): number {
  const start = Date.parse(startedAt ?? "");
  return wanted && !Number.isNaN(start) ? Math.max(0, start + HELP_CHIP_AFTER_MS - now) : 0;
}

/** 4:05 */
export function countdownClock(ms: number): string {
  const seconds = Math.max(0, Math.ceil(ms / 1000));
  return `${Math.floor(seconds / 60)}:${twoDigits(seconds % 60)}`;
}
