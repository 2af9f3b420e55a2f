import { useEffect, useEffectEvent } from "react";

import { useI18n } from "@/i18n/language";
import { useConnectivity } from "@/lib/app/connectivity";
import { useApp } from "@/lib/night/app";

import { setBedtimePlanSteps, syncBedtimeReminders } from "./syncBedtimeReminders";
import { usePlanReminderSteps } from "./usePlanReminderSteps";

/** Keeps the bedtime reminders in step with the plan, and silent during a night. */
export function BedtimeReminderSync() {
  const { ready, isRecording } = useApp();
  const { locale } = useI18n();
  const { active } = useConnectivity();
  const steps = usePlanReminderSteps();
  const stepsText = JSON.stringify(steps);

  const sync = useEffectEvent(() => {
    if (steps === undefined) return;
    setBedtimePlanSteps(steps);
    // Nobody waits for this one; the next change tries again.
    syncBedtimeReminders().catch(() => undefined);
  });
  useEffect(() => {
    if (ready) sync();
  }, [ready, isRecording, locale, active, stepsText]);

  return null;
}
