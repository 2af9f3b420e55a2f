import { useIsFocused } from "expo-router";
import { useEffect, useState } from "react";

import { useI18n } from "@/i18n/language";
import { useApp } from "@/lib/night/app";

import { useCampaigns } from "./campaigns";
import { createDailyReminder } from "./dailyReminder";

/** Tells of each running campaign once a day, while the calling screen is in front and no night is under way. */
export function useCampaignReminder(enabled = true): void {
  const focused = useIsFocused();
  const { isRecording, busy } = useApp();
  const { data, error, loading, online, active, userId, now } = useCampaigns();
  const { t, locale } = useI18n();
  const [reminder] = useState(createDailyReminder);
  const allowed = enabled && focused && active && online && !isRecording && !busy && !error;

  useEffect(() => {
    const campaigns = allowed && data ? data.campaigns : [];
    reminder.withdrawUnlessDue(campaigns);
    return loading ? undefined : reminder.offer(campaigns, userId, { t, locale });
  }, [reminder, allowed, data, loading, userId, t, locale, now]);

  useEffect(() => () => reminder.withdrawUnlessDue([]), [reminder]);
}
