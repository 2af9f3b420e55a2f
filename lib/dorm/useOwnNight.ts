import { useMinuteClock } from "@/lib/app/useMinuteClock";
import { useApp } from "@/lib/night/app";

import { selfInBed } from "./rules";

/** `inBedSince` is the start of the recording that keeps the user in bed now, if there is one. */
export function useOwnNight() {
  const { isRecording, session, othersNightRunning } = useApp();
  const now = useMinuteClock().getTime();
  const startedAt = (isRecording && !othersNightRunning && session?.startedAt) || null;
  return { now, inBedSince: selfInBed(startedAt, now) ? startedAt : null };
}
