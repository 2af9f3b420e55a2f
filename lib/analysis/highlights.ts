import type { SleepEvent, SleepEventKind } from "@/lib/night/types";
import { clamp } from "@/lib/numbers/clamp";

export const HIGHLIGHT_LIMIT = 3;
/** The longest part of a clip that is shown or played. */
export const HIGHLIGHT_MAX_MS = 18_000;
const MIN_CONFIDENCE = 0.4;
const MIN_LENGTH_MS = 200;

const KIND_WEIGHTS: Partial<Record<SleepEventKind, number>> = { snore: 4, talk: 4, cough: 3 };

type Ranked = { event: SleepEvent; rank: number; at: number };

export function isHighlightKind(kind: SleepEventKind): boolean {
  return KIND_WEIGHTS[kind] !== undefined;
}

function bestFirst(a: Ranked, b: Ranked): number {
  return b.rank - a.rank || b.at - a.at;
}

/** The events that may be shown as highlights, the best first. */
function eligible(events: readonly SleepEvent[]): Ranked[] {
  return events
    .map((event) => {
      const weight = KIND_WEIGHTS[event.kind] ?? 0;
      const rank = weight * 1_000 + event.confidence * 100 + event.durationMs / 1_000;
      return { event, rank, at: Date.parse(event.startedAt) };
    })
    .filter(({ event: { kind, confidence, durationMs }, at }) => {
      const clear = confidence >= MIN_CONFIDENCE && durationMs >= MIN_LENGTH_MS;
      return isHighlightKind(kind) && clear && !Number.isNaN(at);
    })
    .sort(bestFirst);
}

function isTalk({ event }: Ranked): boolean {
  return event.kind === "talk";
}

export function pickSleepHighlights(events: readonly SleepEvent[] = [], limit = HIGHLIGHT_LIMIT): SleepEvent[] {
  const ranked = eligible(events);
  const picked = ranked.slice(0, limit);
  const talk = ranked.find(isTalk);
  // People love to hear what they said, so talk never goes missing behind snores.
  if (limit > 1 && talk && !picked.some(isTalk)) picked.splice(-1, 1, talk);
  return picked.sort(bestFirst).map(({ event }) => event);
}

export function pickSleepHighlight(events: readonly SleepEvent[] = []): SleepEvent | null {
  return eligible(events)[0]?.event ?? null;
}

/** Everything of the highlight kinds, earliest first. */
export function soundEvents(events: readonly SleepEvent[] = []): SleepEvent[] {
  return events
    .filter(({ kind }) => isHighlightKind(kind))
    .sort((a, b) => Date.parse(a.startedAt) - Date.parse(b.startedAt));
}

export function highlightShownMs(ms: number | undefined): number {
  return typeof ms === "number" && Number.isFinite(ms) ? clamp(ms, 0, HIGHLIGHT_MAX_MS) : 0;
}

export function highlightShownSeconds(ms: number | undefined): number {
  return Math.round(highlightShownMs(ms) / 1_000);
}
