import type { ShadowDiff } from "@/lib/night/types";

import { Breathing } from "./analysis/breathing";
import { EventLog } from "./analysis/eventLog";
import { SleepMinutes } from "./analysis/sleepTimes";
import { type FoundSound, SoundFinder } from "./analysis/soundFinder";
import { createKindJudge, isBreath, type Shares } from "./analysis/soundKinds";
import { FRAME_MS } from "./analysis/spectrum";
import type { DetectedEvent, NightListener, NightListenerOptions, NightReading } from "./types";

/** Loudest moment of the faintest event, as a multiple of the background's power. */
const FAINTEST = 4.5;
/** Breathing may be fainter: it has to come again before it counts. */
const FAINTEST_BREATH = 2.5;
/** How likely a sound has to be the room's own not to count. While the app plays, most of those in doubt are its own. */
const ROOMS_OWN = 0.5;
const APPS_OWN = 0.05;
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
  let unobservedMs = 0;
  let soundMs = 0;
  let costMs = 0;
  let networkMs = 0;
  let stopped = false;
  let ownSound = ROOMS_OWN;

  const finder = new SoundFinder({
    onSound(found) {
      const { first, last, colour, prominence } = found.sound;
      const startedMs = atFrame(found.at + first);
      const endedMs = atFrame(found.at + last + 1);
      const shares = name(found);
      if (!shares) return breathing.hearFaint(startedMs, endedMs);
      soundMs += endedMs - startedMs;
      breathing.hear({ startedMs, endedMs, shares, colour: colour.slice(), prominence });
    },
    onSecond(frame) {
      const nowMs = atFrame(frame);
      breathing.pass(nowMs);
      log.pass(nowMs);
    },
  });

  /** What a sound may be; null when it is too faint for that, or the room's own. */
  function name({ sound, circumstances }: FoundSound): Shares | null {
    if (sound.prominence < FAINTEST_BREATH || sound.first === sound.last) return null;
    const began = clock();
    const shares = kindsOf(sound.picture, circumstances);
    networkMs += clock() - began;
    return shares.room < ownSound && (sound.prominence >= FAINTEST || isBreath(shares)) ? shares : null;
  }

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
        model: "sounds-2",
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
    soundscape(playing) {
      ownSound = playing ? APPS_OWN : ROOMS_OWN;
      finder.soundscape(playing);
    },
    counts: () => ({ ...log.counts }),
    read,
    finish() {
      breakOff();
      return read();
    },
  };
}
