import { AppState, type AppStateStatus } from "react-native";

import { canPlaySleepSoundscape } from "@/lib/night/sleepEngine";
import { MINUTE, SECOND } from "@/lib/time/durations";
import { audioPlayer } from "@/native/audioPlayer";
import { backgroundTimer } from "@/native/backgroundTimer";

import { clampMix, type Mix, mixKey, totalMinutes, volumesAt } from "./mix";
import { runningSoundscape, startOvernight, stopOvernight } from "./overnightSound";
import { fadeOutLoops, playLoops, releaseLoops } from "./previewLoops";
import { getSoundState, SILENCE, SoundStore } from "./soundState";
import { rekeyWindDown } from "./windDown";

const RETRY_AFTER_MS = 1_000;

const { publish } = SoundStore;
const noTimer = () => undefined;

/** What the app itself plays; the sleep engine plays what is overnight. */
let preview: Mix | null = null;
/** Incremented by every stop, which cancels pending starts. */
let generation = 0;
let stopFollowing: () => void = noTimer;
let stopCounting: () => void = noTimer;
let appState: { remove(): void } | null = null;

function every(ms: number, run: () => void): () => void {
  const timer = setInterval(run, ms);
  return () => clearInterval(timer);
}

function later(ms: number, run: () => void): () => void {
  const timer = setTimeout(run, ms);
  return () => clearTimeout(timer);
}

/** True until the next stop. */
function untilStopped(): () => boolean {
  const mine = generation;
  return () => mine === generation;
}

const elapsed = () => Date.now() - getSoundState().startedAt;

function publishElapsed(): void {
  if (getSoundState().playing) publish({ elapsedMs: Math.min(getSoundState().totalMs, elapsed()) });
}

function release(): void {
  stopFollowing();
  stopCounting();
  appState?.remove();
  appState = null;
  releaseLoops();
  preview = null;
}

/** The engine's soundscape ends by itself: with its mix or with the night. */
function forgetSound(): void {
  release();
  publish(SILENCE);
}

function tick(): void {
  const { overnight, startedAt, totalMs } = getSoundState();
  const volumes = preview && volumesAt(preview, elapsed());
  if (overnight && elapsed() < totalMs) follow();
  else if (overnight) forgetSound();
  else if (volumes) playLoops(volumes, startedAt);
  else if (preview) stopSound();
}

function follow(): void {
  stopFollowing();
  const { overnight, totalMs } = getSoundState();
  const left = Math.max(0, totalMs - elapsed());
  stopFollowing = overnight ? later(Math.min(left, MINUTE), tick) : every(SECOND, tick);
}

function count(): void {
  stopCounting();
  stopCounting = every(SECOND, publishElapsed);
}

function onAppState(status: AppStateStatus): void {
  if (status !== "active") {
    stopCounting();
  } else if (getSoundState().playing) {
    tick();
    publishElapsed();
    begin();
  }
}

function begin(): void {
  if (!getSoundState().playing) return;
  follow();
  if (AppState.currentState !== "background" && AppState.currentState !== "inactive") count();
  appState ??= AppState.addEventListener("change", onAppState);
}

export function stopSound(): void {
  generation += 1;
  const { playing, overnight } = getSoundState();
  release();
  if (overnight) stopOvernight();
  if (playing) publish(SILENCE);
}

/** Stops what plays and plays this instead: in the app, or through the sleep engine that records the night. */
export async function playSound(
  asked: unknown,
  label: string | null,
  { overnight = false }: { overnight?: boolean } = {},
): Promise<void> {
  stopSound();
  const wanted = untilStopped();
  const mix = clampMix(asked);
  const startedAt = Date.now();
  const sound = { key: mixKey(mix), label, startedAt, totalMs: totalMinutes(mix) * MINUTE, playing: true, overnight };

  if (overnight) {
    if (!canPlaySleepSoundscape()) return;
    const started = await startOvernight({ mix, label, startedAt, wanted }).catch(() => false);
    if (!started) return;
    publish({ ...sound, elapsedMs: Date.now() - startedAt });
  } else {
    await audioPlayer.prepare().catch(() => undefined);
    if (!wanted()) return;
    preview = mix;
    publish({ ...sound, elapsedMs: 0 });
    tick();
  }
  begin();
}

/** A mix that is edited while it plays: the sound goes on as the new one, and ends when there is none. */
export function followMix(before: Mix, after: Mix | null): void {
  const { key, label, playing, overnight } = getSoundState();
  if (!playing || key !== mixKey(before)) return;
  if (!after) return stopSound();
  const mix = clampMix(after);
  if (overnight) return void playSound(mix, label, { overnight });
  preview = mix;
  rekeyWindDown(key, mixKey(mix));
  publish({ key: mixKey(mix), totalMs: totalMinutes(mix) * MINUTE });
  tick();
}

/** The night begins: the engine goes on where the preview is, and only then the preview fades. */
export async function handOffSound(): Promise<void> {
  const { label, startedAt } = getSoundState();
  if (!preview) return;
  // A preview never plays on over the microphone.
  if (!canPlaySleepSoundscape()) return stopSound();

  const wanted = untilStopped();
  const request = { mix: preview, label, startedAt, wanted };
  const retry = async () => {
    await new Promise<void>((resolve) => backgroundTimer(RETRY_AFTER_MS, resolve));
    return wanted() && startOvernight(request);
  };
  const started = await startOvernight(request)
    .catch(retry)
    .catch(() => null);
  if (!wanted()) return;
  if (!started) return stopSound();
  fadeOutLoops();
  preview = null;
  publish({ overnight: true });
  follow();
}

/** Takes up what the engine plays already, after the app was restarted in the middle of a night. */
export async function restoreOvernightSound(): Promise<void> {
  if (getSoundState().playing || !canPlaySleepSoundscape()) return;
  const wanted = untilStopped();
  const running = await runningSoundscape();
  if (!running || !wanted() || getSoundState().playing) return;
  publish({ ...running, startedAt: Date.now() - running.elapsedMs, playing: true, overnight: true });
  begin();
}

/** The night has ended, and the engine's soundscape with it. */
export function endOvernightSound(): void {
  if (!getSoundState().overnight) return;
  generation += 1;
  forgetSound();
}
