import { useSegments } from "expo-router";
import { useEffect, useRef } from "react";

import { useConnectivity } from "@/lib/app/connectivity";
import { challengeSnapshot } from "@/lib/challenge/challengeFocus";
import { useApp } from "@/lib/night/app";

import { trackScreen } from "@/lib/usage/usageEvents";
import { observeChallengeUsage } from "@/lib/usage/usageMilestones";

/** Groups such as `(tabs)` are no part of a screen's name. */
function screenName(segments: readonly string[]): string {
  return segments.filter((segment) => !segment.startsWith("(")).join("/") || "home";
}

/** Reports each screen that is reached, and the end of the running challenge. */
export function AnalyticsTracker() {
  const screen = screenName(useSegments());
  const reported = useRef("");
  useEffect(() => {
    if (screen === reported.current) return;
    reported.current = screen;
    void trackScreen(screen);
  }, [screen]);

  const { active, revision } = useConnectivity();
  const { ready, nights, enrolledDays, enrolledAt, challengeTimeZone, historyPhase, challengeRecoveryBlocked } =
    useApp();
  const restoring = challengeRecoveryBlocked || historyPhase === "pending" || historyPhase === "syncing";
  const settled = ready && active && !restoring;

  // A new revision retries an end event that could not be sent.
  useEffect(() => {
    if (!settled || !enrolledDays || !enrolledAt) return;
    const { completed, failed } = challengeSnapshot(nights, enrolledAt, enrolledDays, challengeTimeZone);
    const state = completed ? "completed" : failed ? "failed" : "active";
    void observeChallengeUsage(`${enrolledDays}:${enrolledAt}`, enrolledDays, state);
  }, [settled, revision, nights, enrolledDays, enrolledAt, challengeTimeZone]);

  return null;
}
