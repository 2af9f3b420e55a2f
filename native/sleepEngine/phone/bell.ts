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

function createChannel(notifications: NotificationService) {
  const { setNotificationChannelAsync, AndroidImportance, AndroidAudioUsage, AndroidAudioContentType } = notifications;
  return setNotificationChannelAsync(CHANNEL, {
    name: translate("wakeAlarm"),
    importance: AndroidImportance.MAX,
    sound: SOUND,
    // As loud as the phone's alarms, whatever the media volume was turned down to for the night.
    audioAttributes: { usage: AndroidAudioUsage.ALARM, contentType: AndroidAudioContentType.SONIFICATION },
    bypassDnd: true,
    vibrationPattern: [0, 500, 500, 500],
  });
}

/** Notices that the system holds and rings by itself, one after the other. */
export const bell: SystemBell = {
  // An iPhone that is set to silent lets no notice ring, but it does let a running app.
  suffices: Platform.OS === "android",
  async ask() {
    const notifications = await service();
    // Android shows its question only to an app that has a channel.
    if (Platform.OS === "android") await createChannel(notifications);
    const { granted } = await notifications.requestPermissionsAsync({ ios: { allowAlert: true, allowSound: true } });
    if (!granted && Platform.OS === "ios") throw new EngineError("ERR_WAKE_ALARM_DENIED");
    return granted;
  },
  async set(at) {
    const notifications = await service();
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
