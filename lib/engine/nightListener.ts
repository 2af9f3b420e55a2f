import type { ShadowDiff } from "@/lib/night/types";

import { Breathing } from "./analysis/breathing";
import { EventLog } from "./analysis/eventLog";
import { Patter } from "./analysis/patter";
import { SleepMinutes } from "./analysis/sleepTimes";
import { FRAME_MS } from "./analysis/sound";
import { SoundFinder } from "./analysis/soundFinder";
import { createKindJudge } from "./analysis/soundKinds";
import type { DetectedEvent, NightListener, NightListenerOptions, NightReading } from "./types";

/** Loudest moment of the faintest event, as a multiple of the background's power. */
const FAINTEST = 3.7;
/** A drop or a click is no event. */
const SHORTEST_FRAMES = 3;
/** The second analysis stops when it takes more of the processor's time than this. */
const COST_LIMIT = 0.02;
const COST_COUNTS_AFTER_MS = 60_000;

/**
 * Finds the sounds that stand out from the room, names them, and reads from them when the person slept.
 * Nothing grows with the night but the list of events, which is limited, and one number a minute.
 */
export function createNightListener(options: NightListenerOptions): NightListener {
  const { v2, background, onEvent, clock = Date.now } = options;
  const log = new EventLog(onEvent);
  const minutes = new SleepMinutes();
  const breathing = new Breathing(note);
  const kindsOf = createKindJudge();
  const patter = new Patter();
  let unobservedMs = 0;
  let soundMs = 0;
  let costMs = 0;
  let networkMs = 0;
  let stopped = false;

  const finder = new SoundFinder({
    onSound(sound, frame) {
      const startedMs = atFrame(frame + sound.first);
      const began = clock();
      const shares = kindsOf(sound.traits);
      networkMs += clock() - began;
      const standsOut = patter.standsOut(sound.prominence, startedMs, shares);
      if (sound.prominence < FAINTEST || sound.last - sound.first < SHORTEST_FRAMES) {
        // Too faint to name, it may still be the breath that seems to have stopped.
        if (sound.prominence > 1) breathing.loseRhythm();
        return;
      }
      if (!standsOut) return;
      const endedMs = atFrame(frame + sound.last + 1);
      soundMs += endedMs - startedMs;
      breathing.hear(sound, startedMs, endedMs, shares);
    },
    onSecond(frame) {
      const nowMs = atFrame(frame);
      breathing.pass(nowMs);
      log.pass(nowMs);
    },
  });

  function atFrame(frame: number): number {
    return frame * FRAME_MS + unobservedMs;
  }

  function note(event: DetectedEvent): void {
    log.add(event);
    minutes.add(event);
  }

  /** The second analysis: minute by minute, with the times awake, and a check of the snoring. */
  function lookCloser(durationMs: number, v1: ShadowDiff["v1"]) {
    const began = clock();
    const times = stopped ? null : minutes.close(durationMs);
    costMs += clock() - began;
    const costRatio = Math.min(1, costMs / Math.max(1, durationMs));
    stopped ||= durationMs > COST_COUNTS_AFTER_MS && costRatio > COST_LIMIT;
    const found = !stopped && times?.asleepMs != null ? times : null;
    const snoreMs = found ? log.snoreMsBetween(found.asleepMs!, found.awakeMs!) : 0;
    const diff: ShadowDiff = {
      status: stopped ? "disabled" : "complete",
      v1,
      ...(found && {
        v2: { sleepMs: found.sleepMs, snoreMs, awakenings: found.awakenings, awakeningsMs: found.awakeningsMs },
      }),
      analyzer: "minutes-1",
      costRatio,
      l2: {
        status: "complete",
        ...breathing.heard,
        v2Snore: { ...breathing.snores },
        costRatio: Math.min(1, networkMs / Math.max(1, durationMs)),
        model: "sounds-1",
      },
    };
    return { times: found, snoreMs, diff };
  }

  function read(): NightReading {
    const durationMs = atFrame(finder.frame);
    const analyzedMs = durationMs - unobservedMs;
    const { asleepMs, awakeMs, sleepMs } = minutes.simple(durationMs);
    const reading: NightReading = {
      durationMs,
      sleepMs,
      asleepMs,
      awakeMs,
      unobservedMs,
      analyzedMs,
      maxAnalysisGapMs: 0,
      quietRatio: analyzedMs ? Math.max(0, 1 - soundMs / analyzedMs) : 1,
      snoreMs: log.snoreMs,
      eventCounts: { ...log.counts },
      events: log.list(),
    };
    if (!v2 && !background) return reading;
    const { times, snoreMs, diff } = lookCloser(durationMs, { sleepMs, snoreMs: log.snoreMs });
    const compared = { ...reading, shadowDiff: diff };
    if (!v2) return compared;
    if (!times) return { ...compared, analysisFallback: stopped ? "cost_limit" : "no_onset" };
    const { asleepMs: asleep, awakeMs: awake, sleepMs: slept } = times;
    return { ...compared, analysis: "v2", asleepMs: asleep, awakeMs: awake, sleepMs: slept, snoreMs };
  }

  function breakOff(): void {
    finder.pauseHere();
    breathing.interrupt();
    log.close();
  }

  return {
    push: (samples) => finder.push(samples),
    gap(ms) {
      breakOff();
      const missingMs = Math.max(0, Math.round(ms));
      const fromMs = atFrame(finder.frame);
      minutes.lose(fromMs, fromMs + missingMs);
      unobservedMs += missingMs;
    },
    soundscape() {
      finder.relearn();
      patter.relearn();
    },
    counts: () => ({ ...log.counts }),
    read,
    finish() {
      breakOff();
      return read();
    },
  };
}
