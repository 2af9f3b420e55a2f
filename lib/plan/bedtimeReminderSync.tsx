import { useEffect } from "react";

import { useI18n } from "@/i18n/language";
import { useConnectivity } from "@/lib/app/connectivity";
import { useApp } from "@/lib/night/app";

import { syncBedtimeReminders } from "./syncBedtimeReminders";
import { usePlanReminderSteps } from "./usePlanReminderSteps";
import { useStoredPushPreferences } from "./useBedtime";

/** Keeps the bedtime reminders in step with the settings and the plan, and silent during a night. */
export function BedtimeReminderSync() {
  const { ready, isRecording } = useApp();
  const { locale } = useI18n();
  const { active } = useConnectivity();
  const preferences = useStoredPushPreferences();
  const steps = usePlanReminderSteps();

  useEffect(() => {
    // Nobody waits for this one; the next change tries again.
    if (ready && steps !== undefined) syncBedtimeReminders(steps).catch(() => undefined);
  }, [ready, isRecording, locale, active, preferences, steps]);

  return null;
}
