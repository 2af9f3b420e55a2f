import { useSyncExternalStore } from "react";

import { canPlayHighlightAudio } from "@/lib/night/sleepEngine";
import type { SleepEvent } from "@/lib/night/types";
import { type HighlightSurface, trackHighlightUsage } from "@/lib/usage/usageEvents";

import { highlightPlayback } from "./highlightPlayback";

/** Starts a clip and reports how that went. Gives the reason when it can't even be tried. */
export function playClip(
  { kind, audioClipId }: Pick<SleepEvent, "kind" | "audioClipId">,
  surface: HighlightSurface,
): "missing_recording" | "unavailable" | null {
  if (!audioClipId || !canPlayHighlightAudio()) {
    const reason = audioClipId ? "unavailable" : "missing_recording";
    trackHighlightUsage("highlight_play", kind, surface, "failed", reason);
    return reason;
  }
  void highlightPlayback.play(audioClipId, (result) => {
    trackHighlightUsage("highlight_play", kind, surface, result, result === "failed" ? "playback_failed" : undefined);
  });
  return null;
}

export function useClipState(audioClipId: string | undefined): { starting: boolean; playing: boolean } {
  const { clipId, busy, playing } = useSyncExternalStore(highlightPlayback.subscribe, highlightPlayback.getSnapshot);
  const own = clipId === audioClipId;
  return { starting: own && busy, playing: own && playing };
}
