import { useSyncExternalStore } from "react";

import { createObservable } from "@/lib/store/observable";
import { MINUTE } from "@/lib/time/durations";

/** The one sound that plays in the app or, overnight, in the sleep engine. */
export type SoundState = {
  /** The playing mix's key; null when nothing plays or it isn't known. */
  key: string | null;
  label: string | null;
  /** When the mix's timeline began, in epoch milliseconds. */
  startedAt: number;
  totalMs: number;
  /** As of the last second in the foreground; `startedAt` tells the present moment. */
  elapsedMs: number;
  playing: boolean;
  overnight: boolean;
};

export const SILENCE: SoundState = {
  key: null,
  label: null,
  startedAt: 0,
  totalMs: 0,
  elapsedMs: 0,
  playing: false,
  overnight: false,
};

/** What every screen reads; the sound player alone publishes to it. */
export const SoundStore = createObservable(SILENCE);

export const getSoundState = SoundStore.getSnapshot;

export type SoundSelector<View> = () => View;

/**
 * Reads one view of the sound. A view that `equal` finds unchanged stays the same object, so its readers re-render only
 * when it really changes, though the sound moves on every second. Make one per kind of reader, outside the component.
 */
export function soundSelector<View>(
  select: (sound: SoundState) => View,
  equal: (a: View, b: View) => boolean = Object.is,
): SoundSelector<View> {
  let last: { sound: SoundState; view: View } | null = null;
  return () => {
    const sound = getSoundState();
    if (last?.sound === sound) return last.view;
    const view = select(sound);
    last = { sound, view: last && equal(last.view, view) ? last.view : view };
    return last.view;
  };
}

const unsubscribed = () => () => undefined;

/** While paused, the sound causes no re-render; any other re-render reads the current view. */
export function useSoundState<View>(selector: SoundSelector<View>, { paused = false } = {}): View {
  return useSyncExternalStore(paused ? unsubscribed : SoundStore.subscribe, selector, selector);
}

export function soundMinutesLeft({ totalMs, elapsedMs }: Pick<SoundState, "totalMs" | "elapsedMs">): number {
  return Math.max(1, Math.ceil((totalMs - elapsedMs) / MINUTE));
}
