import type { EventCounts, ShadowDiff, SleepEventKind } from "@/lib/night/types";

export const SAMPLE_RATE = 16_000;

/** An event on the recording's own time line. */
export type DetectedEvent = {
  kind: SleepEventKind;
  startedMs: number;
  durationMs: number;
  /** 0 to 1. */
  confidence: number;
};

/** What is known of a night so far; every length is a whole number of milliseconds. */
export type NightReading = {
  durationMs: number;
  sleepMs: number;
  asleepMs: number | null;
  awakeMs: number | null;
  unobservedMs: number;
  analyzedMs: number;
  maxAnalysisGapMs: number;
  quietRatio: number;
  snoreMs: number;
  eventCounts: EventCounts;
  events: DetectedEvent[];
  /** "v2" when the second analysis gave this result. */
  analysis?: "v2";
  analysisFallback?: string;
  shadowDiff?: ShadowDiff;
};

export type NightListenerOptions = {
  /** Report the second analysis where it finds the night. */
  v2: boolean;
  /** Run the second analysis beside the first without reporting it. */
  background: boolean;
  /** Called once an event: when it's over, or after half a minute of one that goes on. */
  onEvent?: (event: DetectedEvent) => void;
  /** Milliseconds of any clock, to watch what the second analysis costs. */
  clock?: () => number;
};

/**
 * Listens to one night: samples go in as they come, in constant memory, and events come out.
 */
export type NightListener = {
  push(samples: Float32Array): void;
  /** Time that passed without sound from the microphone. */
  gap(ms: number): void;
  /** The app's own soundscape began or ended; its sound is no event. */
  soundscape(playing: boolean): void;
  counts(): EventCounts;
  read(): NightReading;
  finish(): NightReading;
};
