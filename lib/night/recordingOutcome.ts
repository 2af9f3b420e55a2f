import { captureSleepFailure, type SleepFailure } from "@/lib/app/errorReporting";

import type { CaptureDiagnostics, SleepSummary } from "./types";

/** So many sessions are remembered; an older one may be reported again. */
const MAX_SESSIONS = 100;
const STALLED_GAP_MS = 20_000;

const reported = new Map<string, Set<SleepFailure>>();

function exitDetail(diagnostics: CaptureDiagnostics = {}): string | undefined {
  const { exitReason, exitSignal, exitImportance, exitPower } = diagnostics;
  const exit = exitReason ? [exitReason, exitSignal, exitImportance] : [];
  return [...exit, exitPower].filter(Boolean).join(".") || undefined;
}

function remember(sessionId: string, failure: SleepFailure): void {
  const failures = reported.get(sessionId) ?? new Set();
  reported.set(sessionId, failures.add(failure));
  const [oldest] = reported.keys();
  if (reported.size > MAX_SESSIONS && oldest !== undefined) reported.delete(oldest);
}

/** Reports how a real recording went, each problem once per night. */
export function reportSleepRecordingOutcome(night: SleepSummary): void {
  if (night.captureMode !== "microphone") return;
  const { captureDiagnostics: diagnostics, recovered, sessionId } = night;
  const failures: [happened: boolean, failure: SleepFailure, detail?: string][] = [
    [recovered, "interrupted_session", exitDetail(diagnostics)],
    [(diagnostics?.restartFailureCount ?? 0) > 0, "capture_restart_failed"],
    [(diagnostics?.maxAnalysisGapMs ?? 0) >= STALLED_GAP_MS, "analysis_stalled"],
  ];
  for (const [happened, failure, detail] of failures) {
    if (!happened || reported.get(sessionId)?.has(failure)) continue;
    if (captureSleepFailure(failure, undefined, detail)) remember(sessionId, failure);
  }
}
