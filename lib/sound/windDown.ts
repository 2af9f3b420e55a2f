import { letNightFollow, nightFollows, rekeyNight } from "./nightAfterSound";
import { soundSelector, type SoundState } from "./soundState";

/** A sound seen this shortly before its end, or later, has played to its end; any other was stopped. */
export const FINISH_SLACK_MS = 2_500;

type WindDown = { key: string; armedAt: number };

/** The sound that leads into sleep; forgotten when the app closes. */
let armed: WindDown | null = null;

/** Arm it before the sound is played. `autoSleep` starts the night when the sound has played to its end. */
export function armWindDown(key: string, autoSleep: boolean): void {
  armed = { key, armedAt: Date.now() };
  letNightFollow(autoSleep ? key : null);
}

export function disarmWindDown(): void {
  armed = null;
  letNightFollow(null);
}

/** The same sound under the key of its edited mix. */
export function rekeyWindDown(from: string, to: string): void {
  if (armed?.key === from) armed = { ...armed, key: to };
  rekeyNight(from, to);
}

export function windDownArmed(key: string | null): boolean {
  return armed !== null && armed.key === key;
}

export function playedToEnd({ totalMs, elapsedMs }: SoundState): boolean {
  return totalMs - elapsedMs <= FINISH_SLACK_MS;
}

/** Whether a sound is still at the same step: its seconds alone don't count, save those that bring it to its end. */
export function sameSoundStep(a: SoundState, b: SoundState): boolean {
  return (
    a.key === b.key &&
    a.label === b.label &&
    a.startedAt === b.startedAt &&
    a.totalMs === b.totalMs &&
    a.playing === b.playing &&
    a.overnight === b.overnight &&
    playedToEnd(a) === playedToEnd(b)
  );
}

/** The sound's state without the updates of every second. */
export const soundStep = soundSelector((sound) => sound, sameSoundStep);

/** "start" when the night shall begin, "idle" when the wind-down is over without one. */
export function windDownTransition(previous: SoundState, next: SoundState): "start" | "idle" | null {
  if (!armed || !previous.playing || previous.key !== armed.key) return null;
  // The same mix played before it was armed: that one ends so that the armed one can begin.
  if (previous.startedAt < armed.armedAt) return null;
  if (!next.overnight && next.playing && next.key === previous.key) return null;
  const begins = !next.overnight && nightFollows(previous) && playedToEnd(previous);
  disarmWindDown();
  return begins ? "start" : "idle";
}
