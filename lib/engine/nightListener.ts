import { Breathing } from "./analysis/breathing";
import { EventLog } from "./analysis/eventLog";
import { FRAME_MS } from "./analysis/sound";
import { SoundFinder } from "./analysis/soundFinder";
import { createKindJudge } from "./analysis/soundKinds";
import type { NightListener, NightListenerOptions, NightReading } from "./types";

/** Loudest moment of the faintest event, as a multiple of the background's power. */
const FAINTEST = 3.7;

/** A listener that follows the room's noise floor and names what rises above it. */
export function createNightListener(options: NightListenerOptions): NightListener {
  const log = new EventLog(options.onEvent);
  const breathing = new Breathing((event) => log.add(event));
  const kindsOf = createKindJudge();
  let unobservedMs = 0;
  let quietFrames = 0;

  const atFrame = (frame: number) => frame * FRAME_MS + unobservedMs;

  const finder = new SoundFinder({
    onSound(sound, frame) {
      if (sound.prominence < FAINTEST) return;
      breathing.hear(sound, atFrame(frame + sound.first), atFrame(frame + sound.last + 1), kindsOf(sound.traits));
    },
    onFrame(salience) {
      if (salience < 7) quietFrames += 1;
      if (finder.frame % 50) return;
      const nowMs = atFrame(finder.frame);
      breathing.pass(nowMs);
      log.pass(nowMs);
    },
  });

  function read(): NightReading {
    const durationMs = atFrame(finder.frame);
    return {
      durationMs,
      sleepMs: Math.max(0, durationMs - unobservedMs),
      asleepMs: 0,
      awakeMs: durationMs,
      unobservedMs,
      analyzedMs: durationMs - unobservedMs,
      maxAnalysisGapMs: 0,
      quietRatio: finder.frame ? quietFrames / finder.frame : 1,
      snoreMs: log.snoreMs,
      eventCounts: { ...log.counts },
      events: log.list(),
    };
  }

  return {
    push: (samples) => finder.push(samples),
    gap(ms) {
      finder.pauseHere();
      breathing.interrupt();
      log.close();
      unobservedMs += Math.max(0, Math.round(ms));
    },
    soundscape: () => finder.relearn(),
    counts: () => ({ ...log.counts }),
    read,
    finish() {
      finder.pauseHere();
      breathing.interrupt();
      log.close();
      return read();
    },
  };
}
