import { useEffect } from "react";

import { translate, useI18n } from "@/i18n/language";
import { ensureNotificationHandler, systemLanguage } from "@/lib/app/notifications";
import { morningReportAt } from "@/lib/habits/morningReport";
import { useApp } from "@/lib/night/app";
import { getActiveSleepSession } from "@/lib/night/sleepEngine";
import { loadPushPreferences } from "@/lib/push/pushPreferences";
import { createSerialQueue } from "@/lib/store/serialQueue";
import { localNotices } from "@/native/notifications/localNotices";

const MORNING_REPORT_ID = "zevivu.morning-report";
const CHANNEL = "morning-report";

const syncs = createSerialQueue();

async function syncMorningReport(): Promise<void> {
  ensureNotificationHandler();
  await localNotices.cancel(MORNING_REPORT_ID).catch(() => undefined);
  if (!(await loadPushPreferences()).allowed || (await localNotices.permission()) === "denied") return;
  const session = await getActiveSleepSession();
  const date = morningReportAt(session?.status === "recording" ? session : null, new Date());
  if (!date) return;
  const lng = systemLanguage();
  await localNotices.openChannel({ id: CHANNEL, name: translate("pushMorningReport", { lng }), importance: "default" });
  await localNotices.schedule({
    id: MORNING_REPORT_ID,
    title: translate("pushMorningReportTitle", { lng }),
    body: translate("pushMorningReportBody", { lng }),
    date,
    channelId: CHANNEL,
  });
}

/** While a night is recorded, one notice waits for its morning. */
export function MorningReportSync() {
  const { ready, isRecording } = useApp();
  const { locale } = useI18n();
  useEffect(() => {
    if (ready) syncs.run(syncMorningReport).catch(() => undefined);
  }, [ready, isRecording, locale]);
  return null;
}
