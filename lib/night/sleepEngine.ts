import { sleepEngine as engine } from "@/native/sleepEngine";
import type { SleepEngineSubscription } from "@/native/sleepEngine/types";

import { toSleepSummary } from "./nightRecord";
import type {
  ActiveSleepSession,
  BackgroundPowerState,
  BuddyId,
  SleepSummary,
  SoundscapePlan,
  SoundscapeStatus,
} from "./types";

/**
 * The only access to the sleep engine. A build without it, or with an older one, gets the answers below
 * in place of the engine's, so that nobody else asks what this build can do.
 */
const sleepLabVersion = engine?.sleepLabVersion ?? 0;

/** The engine takes the second analysis and the highlights as options of a night. */
export const sleepLabSupported = sleepLabVersion >= 1;
/** It can run the second analysis beside the first without reporting it. */
export const backgroundV2Supported = sleepLabVersion >= 2;
export const sleepHighlightsSupported = engine?.highlightsEnabled === true;
/** Whoever sets an alarm here has to leave the page open, and should read so. */
export const alarmNeedsOpenPage = engine?.alarmNeedsOpenPage === true;

function requireEngine() {
  if (engine) return engine;
  throw new Error("Sleep engine is unavailable. Run a build of the app that contains its native part.");
}

export async function prefetchSleepEngine(): Promise<void> {
  await engine?.prefetch?.();
}

export type SleepStartOptions = {
  v2?: boolean;
  highlights?: boolean;
  background?: boolean;
};

export async function startSleepSession(
  alarmAt: string | null,
  options: SleepStartOptions = {},
): Promise<ActiveSleepSession> {
  const v2 = options.v2 === true;
  const highlights = options.highlights === true;
  // An older engine refuses arguments that it doesn't know.
  if (!sleepLabSupported) return requireEngine().startSession(alarmAt);
  if (!backgroundV2Supported) return requireEngine().startSession(alarmAt, v2, highlights);
  return requireEngine().startSession(alarmAt, v2, highlights, !v2 && options.background === true);
}

/** Fails when the person refuses what a night needs; without `aloud` no question shows. */
export async function askForNight(aloud = true): Promise<void> {
  await engine?.askForNight?.(aloud);
}

export async function stopSleepSession(): Promise<SleepSummary> {
  return toSleepSummary(await requireEngine().stopSession());
}

export async function getActiveSleepSession(): Promise<ActiveSleepSession | null> {
  return (await engine?.getActiveSession()) ?? null;
}

/** False also while nobody can tell. */
export async function isNightRecorded(): Promise<boolean> {
  const session = await getActiveSleepSession().catch(() => null);
  return session?.status === "recording";
}

export function addSleepSessionListener(listener: (session: ActiveSleepSession) => void): SleepEngineSubscription {
  return engine?.addListener("onSessionUpdated", listener) ?? { remove: () => undefined };
}

/** The next interrupted night that was not acknowledged yet. */
export async function recoverInterruptedSession(): Promise<SleepSummary | null> {
  const night = await engine?.recoverInterruptedSession?.();
  return night ? toSleepSummary(night) : null;
}

/** The night is safe: the engine may forget it. */
export async function acknowledgeSleepSummary(sessionId: string): Promise<void> {
  await engine?.acknowledgeSleepSummary?.(sessionId);
}

export async function getPendingWakeAlarm(): Promise<string | number | null> {
  return (await engine?.getPendingWakeAlarm?.()) ?? null;
}

/** True for a night that a browser records, and for an alarm that waits there. */
export async function needsDeviceAwake(): Promise<boolean> {
  return (await engine?.needsDeviceAwake?.()) ?? false;
}

export async function cancelPendingWakeAlarm(): Promise<void> {
  await engine?.cancelPendingWakeAlarm?.();
}

/** The listener hears when an alarm begins to ring and when it is over. */
export function addWakeAlarmListener(listener: () => void): SleepEngineSubscription {
  return engine?.addWakeAlarmListener?.(listener) ?? { remove: () => undefined };
}

export async function canScheduleExactAlarms(): Promise<boolean> {
  return (await engine?.canScheduleExactAlarms?.()) ?? true;
}

export async function openExactAlarmSettings(): Promise<void> {
  await engine?.openExactAlarmSettings?.();
}

export async function getBackgroundPowerState(): Promise<BackgroundPowerState | null> {
  return (await engine?.getBackgroundPowerState?.()) ?? null;
}

export async function openBatterySettings(): Promise<boolean> {
  return (await engine?.openBatterySettings?.()) ?? false;
}

export function canPlaySleepSoundscape(): boolean {
  return engine?.startSoundscape !== undefined;
}

export async function startSleepSoundscape(plan: SoundscapePlan): Promise<void> {
  if (!engine?.startSoundscape) throw new Error("SOUNDSCAPE_UNAVAILABLE");
  await engine.startSoundscape(plan);
}

export async function stopSleepSoundscape(): Promise<void> {
  await engine?.stopSoundscape?.();
}

export async function getSleepSoundscape(): Promise<SoundscapeStatus | null> {
  return (await engine?.getSoundscape?.()) ?? null;
}

/** Null before a companion is chosen. */
export async function setSleepActivityBuddy(buddyId: BuddyId | null): Promise<void> {
  await engine?.setSleepActivityBuddy?.(buddyId);
}

export function canPlayHighlightAudio(): boolean {
  return sleepHighlightsSupported && engine?.playHighlightAudio !== undefined;
}

export async function playHighlightAudio(clipId: string): Promise<void> {
  if (!canPlayHighlightAudio()) throw new Error("Highlight audio unavailable.");
  await engine?.playHighlightAudio?.(clipId);
}

export async function stopHighlightAudio(): Promise<void> {
  await engine?.stopHighlightAudio?.();
}

export async function isHighlightAudioPlaying(): Promise<boolean> {
  return (await engine?.isHighlightAudioPlaying?.()) ?? false;
}

/** Keeps the sounds of these nights only. */
export async function pruneHighlightAudio(sessionIds: string[]): Promise<void> {
  await engine?.pruneHighlightAudio?.(sessionIds);
}

export function canSaveHighlightVideo(): boolean {
  return sleepHighlightsSupported && engine?.saveHighlightVideo !== undefined;
}

export async function saveHighlightVideo(clipId: string, caption: string): Promise<void> {
  if (!canSaveHighlightVideo()) throw new Error("HIGHLIGHT_SAVE_UNAVAILABLE");
  await engine?.saveHighlightVideo?.(clipId, caption);
}

export function canDeletePrivateSleepData(): boolean {
  return engine?.deletePrivateSleepData !== undefined;
}

export async function deletePrivateSleepData(): Promise<void> {
  if (!engine?.deletePrivateSleepData) throw new Error("ACCOUNT_DELETE_NEEDS_UPDATE");
  await engine.deletePrivateSleepData();
}
