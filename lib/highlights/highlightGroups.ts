import { pickSleepHighlights } from "@/lib/analysis/highlights";
import { nightClock } from "@/lib/night/nightClock";
import { HIGHLIGHT_KEEP_MS } from "@/lib/night/nightStore";
import type { SleepEvent, SleepSummary } from "@/lib/night/types";

import { isHighlightHidden } from "./hiddenHighlights";

/** `clock` is when the clocks showed it where the night ended. */
export type HighlightClip = SleepEvent & { sessionId: string; clock: Date };

/** `endedAt` is null for a night whose end can't be read. */
export type HighlightGroup = { sessionId: string; endedAt: number | null; clock: Date; clips: HighlightClip[] };

function groupOf(night: SleepSummary, hidden: readonly string[]): HighlightGroup {
  const { sessionId, endedAt, events } = night;
  const clips = pickSleepHighlights(events)
    .filter((clip) => !isHighlightHidden(hidden, sessionId, clip))
    .map((clip) => ({ ...clip, sessionId, clock: nightClock(night, clip.startedAt) }));
  const end = Date.parse(endedAt || (clips[0]?.startedAt ?? ""));
  return { sessionId, endedAt: Number.isNaN(end) ? null : end, clock: nightClock(night, end), clips };
}

/** The clips of the last seven days, newest night first: no sound is kept for longer. */
export function highlightGroups(
  nights: readonly SleepSummary[],
  hidden: readonly string[],
  now: number,
): HighlightGroup[] {
  const recent = (end: number | null) => end !== null && end <= now && end >= now - HIGHLIGHT_KEEP_MS;
  return nights
    .map((night) => groupOf(night, hidden))
    .filter(({ endedAt, clips }) => clips.length > 0 && recent(endedAt))
    .sort((a, b) => (b.endedAt ?? 0) - (a.endedAt ?? 0));
}
