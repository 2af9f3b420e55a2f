import { EMPTY_EVENT_COUNTS, type EventCounts, type SleepEventKind } from "@/lib/night/types";

import { FRAME_SIZE, Spectrum } from "./spectrum";
import { SAMPLE_RATE, type DetectedEvent, type NightListener, type NightListenerOptions, type NightReading } from "./types";

const HOP = 320;
const FRAME_MS = (HOP * 1000) / SAMPLE_RATE;
const ASLEEP_AFTER_MS = 10 * 60_000;
const MOST_EVENTS = 5_000;

/** A listener that follows the room's noise floor and names what rises above it. */
export function createNightListener(options: NightListenerOptions): NightListener {
  const spectrum = new Spectrum();
  const buffer = new Float32Array(FRAME_SIZE);
  const counts: EventCounts = { ...EMPTY_EVENT_COUNTS };
  const events: DetectedEvent[] = [];
  let held = 0;
  let samplesHeard = 0;
  let unobservedMs = 0;
  let floor = 0;
  let quietFrames = 0;
  let frames = 0;
  let snoreMs = 0;
  let lastUnrestMs = 0;
  let asleepMs: number | null = null;
  let sound: { startedMs: number; lastMs: number; low: number; high: number; frames: number } | null = null;

  const nowMs = () => Math.round((samplesHeard * 1000) / SAMPLE_RATE) + unobservedMs;

  function nameOf(lengthMs: number, low: number): SleepEventKind {
    if (low > 0.75 && lengthMs > 400 && lengthMs < 3000) return "snore";
    if (lengthMs < 700 && low < 0.6) return "cough";
    return low > 0.5 && lengthMs > 700 ? "talk" : "noise";
  }

  function close(): void {
    if (!sound) return;
    const durationMs = Math.round(sound.lastMs - sound.startedMs + FRAME_MS);
    const { startedMs, low, high, frames: heard } = sound;
    sound = null;
    if (heard < 8) return;
    const kind = nameOf(durationMs, low / (low + high));
    counts[kind] += 1;
    if (kind === "snore") snoreMs += durationMs;
    else lastUnrestMs = startedMs + durationMs;
    const event = { kind, startedMs: Math.round(startedMs), durationMs, confidence: 0.5 };
    if (events.length < MOST_EVENTS) events.push(event);
    options.onEvent?.(event);
  }

  function analyse(): void {
    spectrum.measure(buffer, 0);
    let low = 0;
    let high = 0;
    for (let k = 3; k < 32; k++) low += spectrum.power[k]!;
    for (let k = 32; k < 256; k++) high += spectrum.power[k]!;
    const level = 10 * Math.log10(low + high + 1e-12);
    floor = frames === 0 ? level : floor + (level - floor) * (level < floor ? 0.05 : 0.002);
    frames += 1;
    const at = nowMs();
    if (level > floor + 8) {
      sound ??= { startedMs: at, lastMs: at, low: 0, high: 0, frames: 0 };
      sound.lastMs = at;
      sound.low += low;
      sound.high += high;
      sound.frames += 1;
    } else {
      quietFrames += 1;
      if (sound && at - sound.lastMs > 300) close();
    }
    if (asleepMs === null && at - lastUnrestMs >= ASLEEP_AFTER_MS) asleepMs = lastUnrestMs;
  }

  function read(): NightReading {
    const durationMs = nowMs();
    return {
      durationMs,
      sleepMs: asleepMs === null ? 0 : Math.max(0, durationMs - asleepMs - unobservedMs),
      asleepMs,
      awakeMs: asleepMs === null ? null : durationMs,
      unobservedMs,
      analyzedMs: durationMs - unobservedMs,
      maxAnalysisGapMs: 0,
      quietRatio: frames ? quietFrames / frames : 1,
      snoreMs,
      eventCounts: { ...counts },
      events: events.slice(),
    };
  }

  return {
    push(samples) {
      for (let from = 0; from < samples.length; ) {
        const take = Math.min(FRAME_SIZE - held, samples.length - from);
        buffer.set(samples.subarray(from, from + take), held);
        held += take;
        from += take;
        samplesHeard += take;
        if (held === FRAME_SIZE) {
          analyse();
          buffer.copyWithin(0, HOP);
          held = FRAME_SIZE - HOP;
        }
      }
    },
    gap(ms) {
      close();
      held = 0;
      unobservedMs += Math.max(0, Math.round(ms));
    },
    soundscape() {},
    counts: () => ({ ...counts }),
    read,
    finish() {
      close();
      return read();
    },
  };
}
