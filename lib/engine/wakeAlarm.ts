import { MINUTE, SECOND } from "@/lib/time/durations";

import { EngineError } from "./engineError";
import type { EnginePorts, Sound, Voice } from "./ports";
import { pauseByTimer } from "./steadyMicrophone";

const FILE = "alarm";
/** The tone rises until here; what follows can go on for as long as it takes. */
const LOOP_FROM_SECONDS = 17.7;
export const ALARM_RINGS_MS = 10 * MINUTE;
/** Nobody is there to end the night, so a minute has to do. */
const RINGS_ALONE_SECONDS = 60;
/** A computer that slept through the night doesn't ring at noon. */
export const LATEST_MS = 30 * 60_000;
/** An alarm noticed this late by an app that was stopped means that somebody has just opened it. */
const OPENED_LATE_MS = 5_000;

/** What holds the speaker back, for instance a call, may end while there is still someone to wake. */
const TRY_AGAIN_MS = 5_000;

type Ports = Pick<EnginePorts, "files" | "speaker" | "alarmSound" | "bell" | "timer" | "stopsWhenLocked">;

/**
 * Rings at the set time, also after the app was started anew; `recording` tells whether a night is recorded. Then the
 * app rings beside the system: either can be turned down, or its sound can go to earbuds that have fallen out.
 */
export function createWakeAlarm(
  { files, speaker, alarmSound, bell, timer = pauseByTimer, stopsWhenLocked }: Ports,
  recording: () => boolean,
) {
  let at: number | null = null;
  let cancelTimer: (() => void) | undefined;
  let letSpeakerRest: (() => void) | undefined;
  let bellRefused = false;
  let sound: Promise<Sound | null> | null = null;
  let ringing: Voice | null = null;
  let silenced = 0;
  let restored: Promise<void> | null = null;

  function arm(time: number): void {
    at = time;
    cancelTimer = timer(time - Date.now(), tick);
    // By the morning the network may be gone.
    sound = loadTone().catch(() => null);
  }

  async function loadTone(): Promise<Sound | null> {
    const address = await alarmSound();
    return address === null ? null : speaker.load(address);
  }

  function disarm(): void {
    at = null;
    silenced += 1;
    cancelTimer?.();
    letSpeakerRest?.();
    letSpeakerRest = undefined;
    ringing?.stop();
    ringing = null;
  }

  async function ring(turn: number): Promise<void> {
    const tone = await sound;
    // The system's notices go on where the app has no tone or may not play.
    if (!tone) return;
    await speaker.wake();
    if (turn !== silenced) return;
    const now = speaker.now();
    ringing = tone.voice({ loopFrom: LOOP_FROM_SECONDS });
    ringing.start(now);
    ringing.stop(now + (recording() ? ALARM_RINGS_MS / SECOND : RINGS_ALONE_SECONDS));
  }

  function ringBefore(end: number, turn = silenced): void {
    if (turn !== silenced || Date.now() > end) return;
    ring(turn).catch(() => void timer(TRY_AGAIN_MS, () => ringBefore(end, turn)));
  }

  /** Timers of a hidden page come late, so the engine asks with each second of sound, too. */
  function tick(): void {
    if (at === null || Date.now() < at) return;
    const lateMs = Date.now() - at;
    disarm();
    files.remove([FILE]).catch(() => undefined);
    if (bell && !recording()) {
      if (stopsWhenLocked && lateMs > OPENED_LATE_MS) bell.clear().catch(() => undefined);
      return;
    }
    if (lateMs <= LATEST_MS) ringBefore(Date.now() + ALARM_RINGS_MS);
  }

  async function restore(): Promise<void> {
    const saved = Number(await files.text(FILE).catch(() => null));
    if (saved > Date.now()) arm(saved);
    // It rang while the app was away, and whoever opens the app now is up.
    else if (saved) await clear();
  }

  async function clear(): Promise<void> {
    disarm();
    await Promise.allSettled([bell?.clear(), files.remove([FILE])]);
  }

  const ready = () => (restored ??= restore());

  return {
    ready,
    tick,
    async pending(): Promise<number | null> {
      await ready();
      tick();
      return at;
    },
    /** False when the system won't ring, so that the alarm depends on the running app. */
    async ask(): Promise<boolean> {
      bellRefused = bell ? !(await bell.ask()) : false;
      return !bellRefused;
    },
    /** Takes the place of an earlier alarm; null leaves none. */
    async set(time: number | null): Promise<void> {
      await ready();
      if (time === null) return clear();
      if (!(time > Date.now())) throw new EngineError("ERR_WAKE_ALARM_FAILED");
      try {
        await (bellRefused ? clear() : bell?.set(time));
      } catch (failure) {
        // Some of its notices may be set already.
        await clear();
        throw failure;
      }
      disarm();
      arm(time);
      if (stopsWhenLocked) letSpeakerRest = speaker.hold();
      // Without the bell it doesn't outlive the app, and the next start mustn't say that it is still set.
      if (!bellRefused) await files.write(FILE, String(time)).catch(() => undefined);
    },
    async cancel(): Promise<void> {
      await ready();
      await clear();
    },
  };
}
