import { EMPTY_EVENT_COUNTS, type EventCounts, type SleepEventKind } from "@/lib/night/types";

import type { DetectedEvent } from "../types";

/** Pauses within one event. A snorer who skips a breath still snores. */
const LONGEST_PAUSE_MS: Record<SleepEventKind, number> = {
  snore: 9_500,
  cough: 2_500,
  talk: 2_500,
  movement: 2_500,
  noise: 2_500,
  breath_irregular: 0,
};
/** A long stretch is told in parts, so that each hour of the night shows its own. */
const LONGEST_EVENT_MS = 5 * 60_000;
/** An event that goes on is told of after this time, while its beginning can still be kept. */
const TELL_AFTER_MS = 30_000;
const MOST_EVENTS = 600;

/** The events of a night: neighbours of one kind become one. */
export class EventLog {
  readonly counts: EventCounts = { ...EMPTY_EVENT_COUNTS };
  snoreMs = 0;

  private readonly events: DetectedEvent[] = [];
  private open: DetectedEvent | null = null;
  private told = true;

  constructor(private readonly onEvent?: (event: DetectedEvent) => void) {}

  add(event: DetectedEvent): void {
    const { open } = this;
    const endedMs = event.startedMs + event.durationMs;
    if (
      open?.kind === event.kind &&
      event.startedMs - open.startedMs - open.durationMs <= LONGEST_PAUSE_MS[event.kind] &&
      endedMs - open.startedMs <= LONGEST_EVENT_MS
    ) {
      if (event.kind === "snore") this.snoreMs += endedMs - open.startedMs - open.durationMs;
      open.durationMs = endedMs - open.startedMs;
      open.confidence = Math.max(open.confidence, event.confidence);
    } else {
      this.close();
      this.open = event;
      this.told = false;
      this.events.push(event);
      this.counts[event.kind] += 1;
      if (event.kind === "snore") this.snoreMs += event.durationMs;
      if (this.events.length > MOST_EVENTS) this.dropLeastSure();
    }
    this.pass(endedMs);
  }

  /** Time went by: tells of events that are over. */
  pass(nowMs: number): void {
    const { open } = this;
    if (!open || this.told) return;
    const over = nowMs - open.startedMs - open.durationMs > LONGEST_PAUSE_MS[open.kind];
    if (over || nowMs - open.startedMs > TELL_AFTER_MS) this.tell(open);
  }

  close(): void {
    if (this.open && !this.told) this.tell(this.open);
    this.open = null;
  }

  /** Snoring in a part of the night. */
  snoreMsBetween(fromMs: number, toMs: number): number {
    let sum = 0;
    for (const { kind, startedMs, durationMs } of this.events) {
      const within = Math.min(toMs, startedMs + durationMs) - Math.max(fromMs, startedMs);
      if (kind === "snore" && within > 0) sum += within;
    }
    return sum;
  }

  list(): DetectedEvent[] {
    return this.events.map((event) => ({ ...event })).sort((a, b) => a.startedMs - b.startedMs);
  }

  private tell(event: DetectedEvent): void {
    this.told = true;
    this.onEvent?.({ ...event });
  }

  /** A night full of noise keeps its counts, and of its events the clearest. */
  private dropLeastSure(): void {
    let least = 0;
    for (let i = 1; i < this.events.length - 1; i++) {
      if (this.events[i]!.confidence < this.events[least]!.confidence) least = i;
    }
    this.events.splice(least, 1);
  }
}
