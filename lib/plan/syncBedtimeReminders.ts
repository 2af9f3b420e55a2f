import { formatDate } from "@/i18n/format";
import type { Locale } from "@/i18n/locale";
import { translate, type TranslationKey } from "@/i18n/translate";
import { BEDTIME_REMINDER_PREFIX } from "@/lib/app/noticePrefixes";
import {
  cancelNotices,
  ensureNotificationHandler,
  openReminderChannel,
  REMINDER_CHANNEL,
  settleAll,
  systemLanguage,
} from "@/lib/app/notifications";
import { getActiveSleepSession } from "@/lib/night/sleepEngine";
import { loadPushPreferences } from "@/lib/push/pushPreferences";
import { createSerialQueue } from "@/lib/store/serialQueue";
import { localNotices } from "@/native/notifications/localNotices";
import type { Notice } from "@/native/notifications/types";

import {
  type DailyReminder,
  planBedtimeReminders,
  planStepReminders,
  type ReminderSteps,
  type StepReminder,
} from "./reminders";
import { loadRequestLog, saveRequestLog } from "./requestLog";

export type BedtimeSyncResult = "disabled" | "needs-bedtime" | "permission-denied" | "quiet" | "scheduled";

type PlannedNotice = Omit<Notice, "channelId"> & { slot: string };

const syncs = createSerialQueue();

function stepNotice({ identifier, slot, date, step, index, total, bedtime }: StepReminder, lng: Locale): PlannedNotice {
  const clock = formatDate(bedtime, { hour: "numeric", minute: "2-digit" }, lng);
  const lightsOut = step.id === "ready";
  const title = translate(lightsOut ? "planPushReadyTitle" : (step.titleKey ?? "pushBedtime"), { lng });
  const body = lightsOut
    ? translate("planPushReadyBody", { lng, value0: clock })
    : translate("planPushStepBody", { lng, value0: index, value1: total, value2: clock });
  return { id: identifier, slot, date, title, body };
}

function dailyNotice({ identifier, slot, date, reminder }: DailyReminder, lng: Locale): PlannedNotice {
  const title = translate(reminder.titleKey, { lng });
  return { id: identifier, slot, date, title, body: translate(reminder.bodyKey, { lng }) };
}

async function replaceNotices(steps: ReminderSteps, bedtime: number, lng: Locale): Promise<void> {
  const recording = (await getActiveSleepSession())?.status === "recording";
  const now = new Date();
  const log = await loadRequestLog();
  const notices =
    steps && steps.length > 0
      ? planStepReminders(now, recording, bedtime, steps, log).map((reminder) => stepNotice(reminder, lng))
      : planBedtimeReminders(now, recording, bedtime, log).map((reminder) => dailyNotice(reminder, lng));
  await cancelNotices(
    BEDTIME_REMINDER_PREFIX,
    notices.map(({ id }) => id),
  );
  const requested = Object.fromEntries(notices.map(({ slot, date }) => [slot, date.getTime()]));
  await saveRequestLog({ ...log.requests, ...requested }, now.getTime());
  await settleAll(notices.map((notice) => localNotices.schedule({ ...notice, channelId: REMINDER_CHANNEL })));
}

async function cancelAll(result: BedtimeSyncResult): Promise<BedtimeSyncResult> {
  await cancelNotices(BEDTIME_REMINDER_PREFIX);
  return result;
}

async function sync(steps: ReminderSteps, ask: boolean): Promise<BedtimeSyncResult> {
  ensureNotificationHandler();
  const { allowed, bedtime, bedtimeMinutes } = await loadPushPreferences();
  if (!allowed || !bedtime) return cancelAll("disabled");
  if (bedtimeMinutes === null) return cancelAll("needs-bedtime");
  const lng = systemLanguage();
  const importance = await openReminderChannel(lng);
  const permission = await localNotices.permission({ ask });
  if (permission === "denied") return cancelAll("permission-denied");
  await replaceNotices(steps, bedtimeMinutes, lng);
  return importance === "high" && permission === "granted" ? "scheduled" : "quiet";
}

/**
 * Brings the scheduled bedtime notices in line with the stored settings and the plan's steps. `BedtimeReminderSync`
 * does so after every change; others call it to learn how the reminders stand, or to `ask` for the permission.
 */
export function syncBedtimeReminders(steps: ReminderSteps, ask = false): Promise<BedtimeSyncResult> {
  return syncs.run(() => sync(steps, ask));
}

/** What to tell somebody whose reminders won't reach them as they should. */
export function blockedNotice(result: BedtimeSyncResult | null): TranslationKey | null {
  if (result === "quiet") return "pushQuietPermission";
  return result === "permission-denied" ? "pushPermissionDenied" : null;
}
