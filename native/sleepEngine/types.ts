import type {
  ActiveSleepSession,
  BackgroundPowerState,
  BuddyId,
  EngineNight,
  SoundscapePlan,
  SoundscapeStatus,
} from "@/lib/night/types";

export type SleepEngineSubscription = { remove(): void };

/**
 * Records and analyses a night on its own, also while the app is in the background. What is optional
 * here may be missing in an older build; `lib/night/sleepEngine` says what then holds.
 */
export type SleepEngine = {
  /** From 1 on the engine takes `v2` and `highlights` at start, from 2 on `background` too. */
  readonly sleepLabVersion?: number;
  /** Sounds of single events are kept and can be played. */
  readonly highlightsEnabled?: boolean;
  /** The wake alarm rings only while the app stays open. */
  readonly alarmNeedsOpenPage?: boolean;
  /**
   * Whether a night or its alarm would end with the device's going to sleep, in this tab or another. Absent where neither
   * would.
   */
  needsDeviceAwake?(): Promise<boolean>;
  addListener(event: "onSessionUpdated", listener: (session: ActiveSleepSession) => void): SleepEngineSubscription;

  /** Fetches what a night would otherwise need the network for. */
  prefetch?(): Promise<void>;

  /**
   * Asks for what a night needs, when one will begin by itself later: a sleeper answers no question of the system. Fails
   * when it is refused. Without `aloud` no question shows, and what wasn't allowed yet counts as refused.
   */
  askForNight?(aloud?: boolean): Promise<void>;
  startSession(
    alarmAt: string | null,
    v2?: boolean,
    highlights?: boolean,
    background?: boolean,
  ): Promise<ActiveSleepSession>;
  stopSession(): Promise<EngineNight>;
  getActiveSession(): Promise<ActiveSleepSession | null>;
  /** The next night that nobody acknowledged yet, also a cleanly stopped one. */
  recoverInterruptedSession?(): Promise<EngineNight | null>;
  acknowledgeSleepSummary?(sessionId: string): Promise<void>;

  /** ISO text or epoch milliseconds; null once it is over, and once the alarm of a recorded night rings. */
  getPendingWakeAlarm?(): Promise<string | number | null>;
  cancelPendingWakeAlarm?(): Promise<void>;
  /** An alarm begins to ring, or is over. */
  addWakeAlarmListener?(listener: () => void): SleepEngineSubscription;
  canScheduleExactAlarms?(): Promise<boolean>;
  openExactAlarmSettings?(): Promise<void>;

  getBackgroundPowerState?(): Promise<BackgroundPowerState | null>;
  openBatterySettings?(): Promise<boolean>;

  /** Resolves once it plays; it ends with its plan and with the recording. */
  startSoundscape?(plan: SoundscapePlan): Promise<void>;
  stopSoundscape?(): Promise<void>;
  getSoundscape?(): Promise<SoundscapeStatus | null>;

  /** The companion shown beside a running recording, outside the app. */
  setSleepActivityBuddy?(buddyId: BuddyId | null): Promise<void>;

  /** Resolves once the clip plays. */
  playHighlightAudio?(clipId: string): Promise<void>;
  stopHighlightAudio?(): Promise<void>;
  isHighlightAudioPlaying?(): Promise<boolean>;
  /** Deletes the clips of all other nights, save those not yet acknowledged. */
  pruneHighlightAudio?(sessionIds: string[]): Promise<void>;
  /** `caption` is the JSON text of the card shown over the sound. */
  saveHighlightVideo?(clipId: string, caption: string): Promise<void>;

  /** Ends a running recording and its alarm, and leaves nothing behind. */
  deletePrivateSleepData?(): Promise<void>;
};
