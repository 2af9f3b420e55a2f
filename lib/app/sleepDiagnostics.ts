import type { ReportLevel } from "@/native/errorReporter";
import type { TranslationKey } from "@/i18n/translate";

import { ACCOUNT_DATA_DELETED } from "./accountData";
import { errorKey } from "./appError";

const CAPTURES = ["unknown", "idle", "recording"] as const;
const APP_STATES = ["unknown", "active", "inactive", "background"] as const;
const PHASES = [
  "unknown",
  "idle",
  "recording",
  "inspect_session",
  "recover_history",
  "load_history",
  "save_pending",
  "prepare_alarm",
  "account_guard",
  "native_start",
  "native_stop",
  "save_summary",
] as const;

export type SleepPhase = (typeof PHASES)[number];

/** What the recording was doing; goes with every report. */
export type SleepDiagnosticState = {
  capture: (typeof CAPTURES)[number];
  phase: SleepPhase;
  appState: (typeof APP_STATES)[number];
  v2: "on" | "off";
};

export type SleepFailureContext = { stage: SleepPhase; cause: unknown };

function known(allowed: readonly string[], value: string): string {
  return allowed.includes(value) ? value : "unknown";
}

export function sleepDiagnosticTags({ capture, phase, appState, v2 }: SleepDiagnosticState): Record<string, string> {
  return {
    sleep_capture: known(CAPTURES, capture),
    sleep_phase: known(PHASES, phase),
    sleep_app_state: known(APP_STATES, appState),
    sleep_v2: v2 === "on" ? "on" : "off",
  };
}

/** The sleep engine's own error codes. */
const ENGINE_CAUSES = new Map([
  ["ERR_MICROPHONE_DENIED", "microphone_denied"],
  ["ERR_SESSION_ALREADY_ACTIVE", "session_active"],
  ["ERR_NO_ACTIVE_SESSION", "no_session"],
  ["ERR_RECORDING_FAILED", "recording_failed"],
  ["ERR_WAKE_ALARM_DENIED", "alarm_denied"],
  ["ERR_WAKE_ALARM_FAILED", "alarm_failed"],
  ["ERR_ALARM_SCHEDULING_FAILED", "alarm_failed"],
  ["ERR_PERMISSIONS_MODULE_NOT_FOUND", "permissions_unavailable"],
  ["ERR_APP_CONTEXT_LOST", "context_lost"],
]);

const KEY_CAUSES: Partial<Record<TranslationKey, string>> = {
  microphoneDenied: "microphone_denied",
  sessionAlreadyRunning: "session_active",
  noActiveSession: "no_session",
  microphoneUnavailable: "recording_failed",
  sleepEngineUnavailable: "engine_unavailable",
  wakeAlarmDenied: "alarm_denied",
  wakeAlarmFailed: "alarm_failed",
  sessionStorageUnavailable: "storage_failed",
};

const STAGE_CAUSES: Partial<Record<SleepPhase, string>> = {
  prepare_alarm: "invalid_alarm",
  load_history: "storage_failed",
  save_pending: "storage_failed",
  save_summary: "storage_failed",
};

const APPLE_ERROR = /\bError Domain=(NSOSStatus|AVFoundation|NSCocoa|NSPOSIX)ErrorDomain Code=(-?\d+)\b/;
const APPLE_DOMAINS: Record<string, string> = {
  NSOSStatus: "osstatus",
  AVFoundation: "avfoundation",
  NSCocoa: "cocoa",
  NSPOSIX: "posix",
};

function appleCause(message: string): string | undefined {
  const [, domain = "", number = ""] = APPLE_ERROR.exec(message) ?? [];
  const code = Number(number);
  // A number that no system error can have is text that only looks like one.
  return domain && code === (code | 0) ? `${APPLE_DOMAINS[domain]}_${code}` : undefined;
}

function causeCode({ stage, cause }: SleepFailureContext): string {
  const { code, message } = Object(cause) as { code?: unknown; message?: unknown };
  const text = typeof message === "string" ? message : "";
  return (
    (typeof code === "string" ? ENGINE_CAUSES.get(code) : undefined) ??
    (text === ACCOUNT_DATA_DELETED ? "account_changed" : undefined) ??
    appleCause(text) ??
    KEY_CAUSES[errorKey(cause, "couldNotStartSleepTracking")] ??
    STAGE_CAUSES[stage] ??
    "unknown"
  );
}

const CAUSE_LEVELS: Record<string, ReportLevel> = {
  account_changed: "info",
  microphone_denied: "warning",
  alarm_denied: "warning",
};

/** Names a failure of the recording so that equal ones are counted together. */
export function sleepFailureDiagnostic(context: SleepFailureContext): { identifier: string; level: ReportLevel } {
  const cause = causeCode(context);
  return { identifier: `${context.stage}.${cause}`, level: CAUSE_LEVELS[cause] ?? "error" };
}
