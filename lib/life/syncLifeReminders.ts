import { type I18n, translatorOf } from "@/i18n/language";
import { LIFE_REMINDER_PREFIX } from "@/lib/app/noticePrefixes";
import {
  cancelNotices,
  ensureNotificationHandler,
  openReminderChannel,
  REMINDER_CHANNEL,
  settleAll,
  systemLanguage,
} from "@/lib/app/notifications";
import { getActiveSleepSession } from "@/lib/night/sleepEngine";
import { createSerialQueue } from "@/lib/store/serialQueue";
import { localNotices } from "@/native/notifications/localNotices";
import type { Notice } from "@/native/notifications/types";

import { blockTitle, ownAmountText } from "./lifeCopy";
import { isRule, type LifePlan } from "./lifePlan";
import { type LifeReminder, planLifeReminders } from "./lifeReminders";
import { emptyTracker, type LifeTracker } from "./lifeTracker";

const RETIRED_CHANNEL = "life-butler";

/** "quiet" notices are scheduled, but arrive without an alert. */
export type LifeReminderStatus = "disabled" | "permission-denied" | "quiet" | "scheduled";

const STATUS_BY_PERMISSION = { granted: "scheduled", quiet: "quiet", denied: "permission-denied" } as const;

const syncs = createSerialQueue();

function noticeOf(t: I18n["t"], { identifier, date, block }: LifeReminder): Notice {
  const amount = ownAmountText(t, block);
  return {
    id: identifier,
    title: amount ? `${blockTitle(t, block)} · ${amount}` : blockTitle(t, block),
    body: t(isRule(block) ? "lbtxPushRuleBody" : "lbtxPushBody", { value0: block.time }),
    date,
    channelId: REMINDER_CHANNEL,
  };
}

async function sync(plans: readonly LifePlan[], tracker: LifeTracker, ask: boolean): Promise<LifeReminderStatus> {
  ensureNotificationHandler();
  if (plans.length === 0 || !tracker.reminders) {
    await cancelNotices(LIFE_REMINDER_PREFIX);
    return "disabled";
  }
  const lng = systemLanguage();
  const t = translatorOf(lng);
  const importance = await openReminderChannel(lng);
  await localNotices.deleteChannel(RETIRED_CHANNEL).catch(() => undefined);
  const permission = await localNotices.permission({ ask });
  if (permission === "denied") {
    await cancelNotices(LIFE_REMINDER_PREFIX);
    return "permission-denied";
  }
  const recording = (await getActiveSleepSession())?.status === "recording";
  const notices = planLifeReminders(plans, tracker, new Date(), recording).map((reminder) => noticeOf(t, reminder));
  await cancelNotices(
    LIFE_REMINDER_PREFIX,
    notices.map(({ id }) => id),
  );
  await settleAll(notices.map((notice) => localNotices.schedule(notice)));
  return importance === "low" ? "quiet" : STATUS_BY_PERMISSION[permission];
}

/** Brings the scheduled notices in line with the plans and their marks; `ask` lets the system's prompt show. */
export function syncLifeReminders(
  plans: readonly LifePlan[],
  tracker: LifeTracker,
  ask = false,
): Promise<LifeReminderStatus> {
  return syncs.run(() => sync(plans, tracker, ask));
}

export function cancelLifeReminders(): Promise<LifeReminderStatus> {
  return syncLifeReminders([], emptyTracker);
}

export async function readLifeReminderAccess(): Promise<LifeReminderStatus> {
  return STATUS_BY_PERMISSION[await localNotices.permission()];
}
