import * as Brightness from "expo-brightness";
import { useFocusEffect } from "expo-router";
import { useCallback, useState } from "react";
import { Platform } from "react-native";

import { useConnectivity } from "@/lib/app/connectivity";

import { startSleepBrightness } from "./sleepBrightness";
import type { ActiveSleepSession } from "./types";

/** After the start of a night the phone is still in hand: the screen settles for this long. */
export const SLEEP_ENTRY_MS = 5_000;
/** How dark the veil over the screen has become by then. */
export const SLEEP_DIM_OPACITY = 0.45;

// A night darkens the screen once: whoever comes back to it later wants to see something.
let lastDimmedId: string | null = null;

export function sleepEntryRemaining(startedAt: string | null | undefined, now = Date.now()): number {
  const start = Date.parse(startedAt ?? "");
  return Number.isNaN(start) ? 0 : Math.max(0, Math.min(SLEEP_ENTRY_MS, start + SLEEP_ENTRY_MS - now));
}

/** Runs the first seconds of the night that records; `dimDuration` is the time in which the veil falls. */
export function useSleepEntry(session: Pick<ActiveSleepSession, "id" | "startedAt"> | null) {
  const { active } = useConnectivity();
  const [windowEndedFor, setWindowEndedFor] = useState<string | null>(null);
  const [dimRun, setDimRun] = useState<{ id: string; duration: number } | null>(null);
  const id = session?.id ?? null;
  const startedAt = session?.startedAt;

  useFocusEffect(
    useCallback(() => {
      if (!id || !active) return undefined;
      const remaining = sleepEntryRemaining(startedAt);
      const timer = setTimeout(() => setWindowEndedFor(id), remaining);
      let restoreBrightness: (() => void) | undefined;
      if (remaining > 0 && lastDimmedId !== id) {
        lastDimmedId = id;
        setDimRun({ id, duration: remaining });
        restoreBrightness = startSleepBrightness(Brightness, Platform.OS);
      }
      return () => {
        clearTimeout(timer);
        setDimRun(null);
        restoreBrightness?.();
      };
    }, [id, startedAt, active]),
  );

  return {
    settling: id !== null && windowEndedFor !== id && sleepEntryRemaining(startedAt) > 0,
    dimDuration: active && dimRun?.id === id ? (dimRun?.duration ?? null) : null,
  };
}
