/** The six kinds of sound the engine tells apart, in the order every list and stored text keeps. */
export const SLEEP_EVENT_KINDS = ["snore", "cough", "talk", "movement", "noise", "breath_irregular"] as const;

export type SleepEventKind = (typeof SLEEP_EVENT_KINDS)[number];

export type EventCounts = Record<SleepEventKind, number>;

/** Callers copy this before they alter counts. */
export const EMPTY_EVENT_COUNTS: Readonly<EventCounts> = {
  snore: 0,
  cough: 0,
  talk: 0,
  movement: 0,
  noise: 0,
  breath_irregular: 0,
};

/** The two companions. */
export type BuddyId = "rudu" | "radad";

export type CaptureMode = "microphone" | "mock";

export type SleepEvent = {
  kind: SleepEventKind;
  startedAt: string;
  durationMs: number;
  /** 0 to 1. */
  confidence: number;
  /** The engine's name for the sound kept of this event; absent when none was kept. */
  audioClipId?: string;
  duringSoundscape?: boolean;
};

/** How a recording went. The four exit codes are lower-case letters and underscores. */
export type CaptureDiagnostics = {
  exitReason?: string;
  exitSignal?: string;
  exitImportance?: string;
  exitPower?: string;
  restartFailureCount?: number;
  maxAnalysisGapMs?: number;
  analyzedAudioMs?: number;
};

export type AnalysisStatus = "complete" | "disabled" | "failed";

/** The engine's two analyses of one night, side by side. */
export type ShadowDiff = {
  status: AnalysisStatus;
  v1: { sleepMs: number; snoreMs: number };
  v2?: { sleepMs: number; snoreMs: number; awakenings: number; awakeningsMs: number };
  analyzer: string;
  /** Processor time of the second analysis as a share of the recording time. */
  costRatio: number;
  l2?: {
    status: AnalysisStatus;
    snoringMs: number;
    breathingMs: number;
    v2Snore: { snoringMs: number; breathingMs: number; coveredMs: number };
    costRatio: number;
    gainDb?: number;
    model: string;
  };
};

/** One recorded night. Instants are ISO 8601 texts, lengths are milliseconds. */
export type SleepSummary = {
  sessionId: string;
  startedAt: string;
  endedAt: string;
  durationMs: number;
  sleepMs: number;
  asleepAt?: string;
  awakeAt?: string;
  /** Time in bed during which nothing was heard or analysed. */
  unobservedMs?: number;
  captureMode: CaptureMode;
  summaryVersion?: string;
  /** "v2" when the second analysis gave the reported result. */
  analysis?: string;
  /** Why the first analysis was reported although the second was asked for. */
  analysisFallback?: string;
  eventCounts: EventCounts;
  events: SleepEvent[];
  /** 0 to 1. */
  quietRatio?: number;
  snoreMs?: number;
  shadowDiff?: ShadowDiff;
  captureDiagnostics?: CaptureDiagnostics;
  recovered: boolean;
  score: number;
  explanation: string;
  scoreVersion?: 2;
};

/** What the engine hands over; only the five required fields can be relied on. */
export type EngineNight = Pick<SleepSummary, "sessionId" | "startedAt" | "endedAt" | "durationMs" | "captureMode"> &
  Partial<Omit<SleepSummary, "score" | "explanation" | "scoreVersion" | "eventCounts">> & {
    eventCounts?: Partial<EventCounts>;
  };

/** The engine's view of a running recording. */
export type ActiveSleepSession = {
  id: string;
  /** "recording" while the engine records; any other value means no recording. */
  status: string;
  startedAt: string;
  alarmAt?: string;
  captureMode?: CaptureMode;
  eventCounts?: EventCounts;
  shadowV2?: boolean;
  /** Nothing is heard for now; the engine goes on trying. */
  microphoneAway?: boolean;
  /** The person has paused the listening, in the notice that Android shows beside it. */
  paused?: boolean;
  /** Notifications were refused: the alarm rings only if the app still runs by then. */
  alarmUnsure?: boolean;
};

export type BackgroundPowerState = {
  backgroundRestricted: boolean;
  /** In lower case. */
  manufacturer: string;
  ignoringBatteryOptimizations: boolean;
};

export type SoundscapePlan = {
  phases: { layers: { uri: string; volume: number }[]; minutes: number }[];
  fadeOut: boolean;
  offsetMs: number;
  tag?: string;
};

export type SoundscapeStatus = { tag: string; elapsedMs: number; durationMs: number };
