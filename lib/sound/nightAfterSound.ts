import { useSyncExternalStore } from "react";

import { isNightRecorded } from "@/lib/night/sleepEngine";
import { createObservable } from "@/lib/store/observable";

import { getSoundState, type SoundState } from "./soundState";

type NightAfterSound = {
  /** The key of the mix at whose end the night begins by itself. */
  after: string | null;
  /** False once somebody has refused what a night needs, and until they have allowed it. */
  allowed: boolean;
};

const night = createObservable<NightAfterSound>({ after: null, allowed: true });

/** Null once the sound is over, or shall lead to none. */
export function letNightFollow(after: string | null): void {
  night.publish({ after });
}

export function rekeyNight(from: string, to: string): void {
  if (night.getSnapshot().after === from) letNightFollow(to);
}

export function allowNight(allowed: boolean): void {
  night.publish({ allowed });
}

export const isNightAllowed = () => night.getSnapshot().allowed;

const leadsIntoSleep = ({ key, playing, overnight }: SoundState) =>
  playing && !overnight && key === night.getSnapshot().after;

/** Whether the night begins by itself when this sound ends. */
export const nightFollows = (sound: SoundState) => isNightAllowed() && leadsIntoSleep(sound);

/** Whether somebody sleeps here or is about to, be it without a recording. */
export async function isSomebodyInBed(): Promise<boolean> {
  return leadsIntoSleep(getSoundState()) || isNightRecorded();
}

export function useNightFollows(sound: SoundState): boolean {
  const follows = () => nightFollows(sound);
  return useSyncExternalStore(night.subscribe, follows, follows);
}

export function useNightAllowed(): boolean {
  return useSyncExternalStore(night.subscribe, isNightAllowed, isNightAllowed);
}
