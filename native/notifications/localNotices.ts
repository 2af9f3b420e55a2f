import type { NotificationResponse } from "expo-notifications";

import { loadNotifications, type NotificationService } from ".";
import type { LocalNotices } from "./types";

async function service(): Promise<NotificationService> {
  const notifications = await loadNotifications();
  if (!notifications) throw new Error("notifications_unavailable");
  return notifications;
}

// Without the service there is nothing to show or to tap.
const ignore = () => undefined;

export const localNotices: LocalNotices = {
  setForegroundRule(shows) {
    const handleNotification = async ({ request }: NotificationResponse["notification"]) => {
      const shown = await shows(request.identifier);
      return { shouldShowBanner: shown, shouldShowList: shown, shouldPlaySound: shown, shouldSetBadge: false };
    };
    service().then((notifications) => notifications.setNotificationHandler({ handleNotification }), ignore);
  },

  async permission({ ask = false } = {}) {
    const notifications = await service();
    let status = await notifications.getPermissionsAsync();
    if (ask && !status.granted && status.canAskAgain) status = await notifications.requestPermissionsAsync();
    if (status.ios?.status === notifications.IosAuthorizationStatus.PROVISIONAL) return "quiet";
    if (!status.granted) return "denied";
    return status.ios?.allowsAlert === false ? "quiet" : "granted";
  },

  async openChannel({ id, name, importance }) {
    const { setNotificationChannelAsync, AndroidImportance } = await service();
    const levels = { low: AndroidImportance.LOW, default: AndroidImportance.DEFAULT, high: AndroidImportance.HIGH };
    const channel = await setNotificationChannelAsync(id, { name, importance: levels[importance] });
    // Only Android has channels.
    if (!channel) return importance;
    if (channel.importance >= levels.high) return "high";
    return channel.importance >= levels.default ? "default" : "low";
  },

  deleteChannel: async (id) => (await service()).deleteNotificationChannelAsync(id),

  async scheduledIds() {
    const scheduled = await (await service()).getAllScheduledNotificationsAsync();
    return scheduled.map(({ identifier }) => identifier);
  },

  async schedule({ id, title, body, date, channelId }) {
    const notifications = await service();
    await notifications.scheduleNotificationAsync({
      identifier: id,
      content: { title, body, sound: "default" },
      trigger: { type: notifications.SchedulableTriggerInputTypes.DATE, date, channelId },
    });
  },

  cancel: async (id) => (await service()).cancelScheduledNotificationAsync(id),

  onTap(listener) {
    let stopped = false;
    let subscription: { remove(): void } | undefined;
    const listen = async () => {
      const notifications = await service();
      if (stopped) return;
      const hear = (response: NotificationResponse | null) => {
        if (stopped || response?.actionIdentifier !== notifications.DEFAULT_ACTION_IDENTIFIER) return;
        const { request, date } = response.notification;
        listener({ id: request.identifier, shownAt: date, data: request.content.data });
        notifications.clearLastNotificationResponseAsync().catch(ignore);
      };
      subscription = notifications.addNotificationResponseReceivedListener(hear);
      hear(await notifications.getLastNotificationResponseAsync());
    };
    listen().catch(ignore);
    return () => {
      stopped = true;
      subscription?.remove();
    };
  },
};
