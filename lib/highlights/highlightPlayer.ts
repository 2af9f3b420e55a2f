import { useFocusEffect } from "expo-router";
import { useCallback, useEffect, useRef } from "react";
import { AppState } from "react-native";

import type { HighlightSurface } from "@/lib/usage/usageEvents";

import type { HighlightClip } from "./highlightGroups";
import { highlightPlayback } from "./highlightPlayback";
import { playClip, useClipState } from "./playClip";

const POLL_MS = 250;

const stopOnLeaving = () => () => void highlightPlayback.stop();

type HighlightPlayerProps = { event: HighlightClip; autoPlay?: boolean; surface?: HighlightSurface };

/** Ties playback to the selected clip and to its screen being in front. */
export function HighlightPlayer({ event, autoPlay = false, surface = "detail" }: HighlightPlayerProps) {
  const { kind, audioClipId } = event;
  const { playing } = useClipState(audioClipId);
  const autoStarted = useRef<string | null>(null);

  useFocusEffect(stopOnLeaving);

  useFocusEffect(
    useCallback(() => {
      // A press on another row's play button selects it too, and that sound is to go on.
      const { clipId } = highlightPlayback.getSnapshot();
      if (clipId !== null && clipId !== audioClipId) void highlightPlayback.stop();

      const mark = audioClipId ?? "missing";
      if (!autoPlay || autoStarted.current === mark) return;
      autoStarted.current = mark;
      playClip({ kind, audioClipId }, surface);
    }, [audioClipId, autoPlay, kind, surface]),
  );

  useFocusEffect(
    useCallback(() => {
      if (!playing) return undefined;
      const timer = setInterval(highlightPlayback.poll, POLL_MS);
      return () => clearInterval(timer);
    }, [playing]),
  );

  useEffect(() => {
    const subscription = AppState.addEventListener("change", (state) => {
      if (state !== "active") void highlightPlayback.stop();
    });
    return () => subscription.remove();
  }, []);

  return null;
}
