import { useFocusEffect } from "expo-router";
import { useCallback, useState } from "react";

import { useApp } from "@/lib/night/app";

import { selfInBed } from "./rules";

/** The start of the recording that kept the user in bed when the screen last came to the front; null without one. */
export function useInBedSince(): string | null {
  const { isRecording, session, othersNightRunning } = useApp();
  const [now, setNow] = useState(Date.now);
  useFocusEffect(useCallback(() => setNow(Date.now()), []));
  const startedAt = (isRecording && !othersNightRunning && session?.startedAt) || null;
  return selfInBed(startedAt, now) ? startedAt : null;
}
