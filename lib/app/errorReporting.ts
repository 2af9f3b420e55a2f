import { Platform } from "react-native";

import { errorReporter, type ReportLevel } from "@/native/errorReporter";

import { createReportingOptions } from "./reportingOptions";
import {
  type SleepDiagnosticState,
  sleepDiagnosticTags,
  type SleepFailureContext,
  sleepFailureDiagnostic,
} from "./sleepDiagnostics";

export type { SleepDiagnosticState, SleepFailureContext, SleepPhase } from "./sleepDiagnostics";

let running = false;
let pushedTags = "";
let sleepState: SleepDiagnosticState = { capture: "unknown", phase: "unknown", appState: "unknown", v2: "off" };

/** The entry imports this module before the router, so that a failing start is reported too. */
function start(): void {
  const options = createReportingOptions(
    {
      enabled: process.env.EXPO_PUBLIC_ERROR_REPORTING,
      allowDev: process.env.EXPO_PUBLIC_ERROR_REPORTING_DEV,
      nativeReady: process.env.EXPO_PUBLIC_ERROR_REPORTING_NATIVE,
      dsn: process.env.EXPO_PUBLIC_ERROR_REPORTING_DSN,
      project: process.env.EXPO_PUBLIC_ERROR_REPORTING_PROJECT,
      environment: process.env.EXPO_PUBLIC_ERROR_REPORTING_ENVIRONMENT,
    },
    Platform.OS,
    __DEV__,
  );
  if (!options) return;
  // The native half starts with no tags, whatever was pushed before it was ready.
  const onReady = () => {
    pushedTags = "";
    setSleepDiagnosticState({});
  };
  try {
    errorReporter.start({ ...options, onReady });
    running = true;
    setSleepDiagnosticState({});
  } catch {
    console.warn("Error collection initialization failed.");
  }
}

function capture(error: Error, tags: Record<string, string>, level: ReportLevel): boolean {
  if (!running) return false;
  try {
    errorReporter.capture(error, { tags, level });
    return true;
  } catch {
    return false;
  }
}

/** A screen that threw while rendering. */
export function captureAppError(error: unknown): void {
  if (!running) return;
  try {
    errorReporter.capture(error);
  } catch {
    // The error screen shows all the same.
  }
}

export type StorageRecovery =
  | "deletion_receipt_invalid"
  | "ownership_prime_failed"
  | "nights_row_too_large"
  | "nights_invalid"
  | "nights_quarantine_failed"
  | "sync_queue_invalid";

/** Stored data that could not be read and was set aside. */
export function captureStorageRecovery(code: StorageRecovery): boolean {
  const tags = { error_code: `storage.${code}`, operation: "storage.recovery" };
  return capture(new Error(`Storage recovery: ${code}`), tags, "warning");
}

export type SleepFailure =
  | "reconcile_failed"
  | "start_failed"
  | "stop_failed"
  | "interrupted_session"
  | "capture_restart_failed"
  | "analysis_stalled";

const DETAIL = /^[a-z_]{1,40}(\.[a-z_]{1,40}){0,3}$/;

export function captureSleepFailure(failure: SleepFailure, context?: SleepFailureContext, detail?: string): boolean {
  if (!running) return false;
  const diagnostic = context && sleepFailureDiagnostic(context);
  const parts = [failure, diagnostic?.identifier, detail && DETAIL.test(detail) ? detail : undefined];
  const code = parts.filter(Boolean).join(".");
  const level = failure === "interrupted_session" ? "warning" : (diagnostic?.level ?? "error");
  const tags = { error_code: `sleep.${code}`, operation: "sleep.monitoring" };
  return capture(new Error(`Sleep monitoring: ${code}`), tags, level);
}

/** Keeps the tags of later reports current; true when the reporter has them. */
export function setSleepDiagnosticState(patch: Partial<SleepDiagnosticState>): boolean {
  sleepState = { ...sleepState, ...patch };
  if (!running) return false;
  const tags = sleepDiagnosticTags(sleepState);
  const text = JSON.stringify(tags);
  if (text === pushedTags) return true;
  try {
    errorReporter.setTags(tags);
    pushedTags = text;
    return true;
  } catch {
    return false;
  }
}

start();
