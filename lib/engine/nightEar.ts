import { HIGHLIGHT_MAX_MS, pickSleepHighlight } from "@/lib/analysis/highlights";
import type { EventCounts } from "@/lib/night/types";

import { createNightListener } from "./nightListener";
import { SoundMemory } from "./soundMemory";
import { SAMPLE_RATE, type DetectedEvent, type NightListenerOptions, type NightReading } from "./types";

const REPORT_EVERY_MS = 1_000;
const READ_EVERY_MS = 20_000;
/** Less than this is a late delivery, not lost sound. */
const LOST_SOUND_MS = 2_000;
/** A busy phone delivers late, and then this much at once. Any more comes of a microphone whose rate is mistaken. */
const SURPLUS_MS = 10_000;

const CLIP_MARGIN_MS = 150;

export type EarOptions = Pick<NightListenerOptions, "v2" | "background"> & {
  /** Epoch milliseconds, as every moment here. */
  startedAt: number;
  /** Hand out the sounds of single events. */
  highlights: boolean;
};

export type HeardClip = { event: DetectedEvent; wav: Uint8Array<ArrayBuffer> };

export type EarReport = {
  counts: EventCounts;
  clips: HeardClip[];
  /** Everything so far, every now and then. */
  reading?: NightReading;
};

export type NightEar = {
  /** Samples at the detector's rate, and the moment at which the last of them was heard. */
  hear(samples: Float32Array, until: number): void;
  soundscape(playing: boolean): void;
  finish(now: number): NightReading;
};

/** Feeds the detector on the night's timeline, gaps included, and reports its events. */
export function createNightEar(
  { startedAt, highlights, v2, background }: EarOptions,
  report: (report: EarReport) => void,
  createListener = createNightListener,
): NightEar {
  const memory = highlights ? new SoundMemory() : null;
  const listener = createListener({ v2, background, onEvent: keepSound });
  let clips: HeardClip[] = [];
  let heardMs = listener.read().durationMs;
  let nextReportMs = heardMs;
  let nextReadMs = heardMs;
  let longestLagMs = 0;
  /** How much more sound than time there was lately. */
  let surplusMs = 0;
  let lastUntil = startedAt;

  function keepSound(event: DetectedEvent): void {
    const at = new Date(startedAt + event.startedMs).toISOString();
    if (!memory || !pickSleepHighlight([{ ...event, startedAt: at }])) return;
    const agoMs = heardMs - event.startedMs + CLIP_MARGIN_MS;
    const wav = memory.cut(agoMs, Math.min(HIGHLIGHT_MAX_MS, event.durationMs + 2 * CLIP_MARGIN_MS));
    if (wav) clips.push({ event, wav });
  }

  /** A microphone that was away leaves a hole, never quiet sleep. */
  function catchUp(now: number): void {
    const missingMs = Math.round(now - startedAt - heardMs);
    if (missingMs < LOST_SOUND_MS) return;
    listener.gap(missingMs);
    memory?.forget();
    heardMs += missingMs;
  }

  const complete = (reading: NightReading): NightReading => ({
    ...reading,
    maxAnalysisGapMs: Math.max(reading.maxAnalysisGapMs, longestLagMs),
  });

  function tell(reading?: NightReading): void {
    report({ counts: listener.counts(), clips, reading });
    clips = [];
  }

  return {
    hear(samples, until) {
      const lengthMs = (samples.length * 1000) / SAMPLE_RATE;
      surplusMs = Math.max(0, surplusMs - Math.max(0, until - lastUntil));
      lastUntil = until;
      // The clock says how long the night was, not the sound.
      if (surplusMs > SURPLUS_MS) return listener.gap(0);
      surplusMs += lengthMs;
      catchUp(until - lengthMs);
      heardMs += lengthMs;
      memory?.push(samples);
      listener.push(samples);
      longestLagMs = Math.max(longestLagMs, Date.now() - until);
      if (heardMs < nextReportMs) return;
      nextReportMs = heardMs + REPORT_EVERY_MS;
      const due = heardMs >= nextReadMs;
      if (due) nextReadMs = heardMs + READ_EVERY_MS;
      tell(due ? complete(listener.read()) : undefined);
    },
    soundscape: (playing) => listener.soundscape(playing),
    finish(now) {
      catchUp(now);
      const reading = complete(listener.finish());
      tell(reading);
      return reading;
    },
  };
}
