import { useEffect } from "react";

import { useI18n } from "@/i18n/language";
import { useConnectivity } from "@/lib/app/connectivity";
import { useApp } from "@/lib/night/app";

import { syncLifeReminders } from "./syncLifeReminders";
import { useLifeTrackerStore } from "./useLifeTracker";
import { useSavedLifePlans } from "./useSavedLifePlans";

/** Keeps the life plan's notices scheduled two days ahead. */
export function LifeButlerSync() {
  const { ready, isRecording } = useApp();
  const { locale } = useI18n();
  const { active } = useConnectivity();
  const { plans: saved, loaded } = useSavedLifePlans();
  const { tracker } = useLifeTrackerStore();

  useEffect(() => {
    if (!ready || !loaded || !tracker) return;
    const plans = saved.map(({ plan }) => plan);
    syncLifeReminders(plans, tracker).catch(() => undefined);
  }, [ready, loaded, saved, tracker, locale, isRecording, active]);
  return null;
}
