import { Platform } from "react-native";

import { translate } from "@/i18n/translate";
import { EngineError } from "@/lib/engine/engineError";
import type { SystemBell } from "@/lib/engine/ports";
import { loadNotifications, type NotificationService } from "@/native/notifications";

const CHANNEL = "wake-alarm";
const PREFIX = "wake-alarm.";
const SOUND = "alarm.wav";
/** A notice plays its sound once, for half a minute at most, so the next one follows at once. */
const EVERY_MS = 30_000;
const TIMES = 10;

const identifiers = Array.from({ length: TIMES }, (_, index) => PREFIX + index);

async function service(): Promise<NotificationService> {
  const notifications = await loadNotifications();
  if (!notifications) throw new EngineError("ERR_WAKE_ALARM_FAILED");
  return notifications;
}

async function prepare(notifications: NotificationService): Promise<void> {
  const { setNotificationChannelAsync, AndroidImportance, AndroidAudioUsage, AndroidAudioContentType } = notifications;
  if (Platform.OS === "android") {
    await setNotificationChannelAsync(CHANNEL, {
      name: translate("wakeAlarm"),
      importance: AndroidImportance.MAX,
      sound: SOUND,
      // As loud as the phone's alarms, whatever the media volume was turned down to for the night.
      audioAttributes: { usage: AndroidAudioUsage.ALARM, contentType: AndroidAudioContentType.SONIFICATION },
      bypassDnd: true,
      vibrationPattern: [0, 500, 500, 500],
    });
  }
  // That module asks this engine whether a night is recorded, so it can only come after it.
  const { ensureNotificationHandler } = await import("@/lib/app/notifications");
  ensureNotificationHandler(notifications);
  const { granted } = await notifications.requestPermissionsAsync({ ios: { allowAlert: true, allowSound: true } });
  if (!granted) throw new EngineError(Platform.OS === "ios" ? "ERR_WAKE_ALARM_DENIED" : "ERR_NOTIFICATIONS_DENIED");
}

/** Notices that the system holds and rings by itself, one after the other. */
export const bell: SystemBell = {
  // An iPhone that is set to silent lets no notice ring, but it does let a running app.
  suffices: Platform.OS === "android",
  async set(at) {
    const notifications = await service();
    await prepare(notifications);
    for (const [index, identifier] of identifiers.entries()) {
      await notifications.scheduleNotificationAsync({
        identifier,
        content: {
          title: translate("wakeAlarm"),
          body: translate("homeGreetingMorning"),
          sound: SOUND,
          interruptionLevel: "timeSensitive",
          priority: notifications.AndroidNotificationPriority.MAX,
        },
        trigger: {
          type: notifications.SchedulableTriggerInputTypes.DATE,
          date: at + index * EVERY_MS,
          channelId: CHANNEL,
        },
      });
    }
  },
  async clear() {
    const { cancelScheduledNotificationAsync, dismissNotificationAsync } = await service();
    await Promise.allSettled(
      identifiers.flatMap((identifier) => [
        cancelScheduledNotificationAsync(identifier),
        dismissNotificationAsync(identifier),
      ]),
    );
  },
};
