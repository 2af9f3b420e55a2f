import type { NotificationRequestInput } from "expo-notifications";

/** The system's side of notifications: what the person answers, and what is scheduled, by identifier. */
export const notificationCentre = { allowed: true, scheduled: new Map<string, NotificationRequestInput>() };

const { scheduled } = notificationCentre;
const listen = () => ({ remove() {} });
const done = async () => null;

async function permission() {
  const granted = notificationCentre.allowed;
  return { granted, status: granted ? "granted" : "denied", canAskAgain: granted };
}

export const notifications = {
  ...jest.requireActual<object>("expo-notifications/src/Notifications.types"),
  ...jest.requireActual<object>("expo-notifications/src/NotificationChannelManager.types"),
  ...jest.requireActual<object>("expo-notifications/src/NotificationPermissions.types"),
  getPermissionsAsync: permission,
  requestPermissionsAsync: jest.fn(permission),
  getExpoPushTokenAsync: async () => ({ type: "expo", data: "ExponentPushToken[test]" }),
  addPushTokenListener: listen,
  addNotificationResponseReceivedListener: listen,
  getLastNotificationResponseAsync: done,
  setNotificationHandler() {},
  setNotificationChannelAsync: done,
  deleteNotificationChannelAsync: done,
  dismissNotificationAsync: done,
  getAllScheduledNotificationsAsync: async () => [...scheduled.values()],
  async scheduleNotificationAsync({ identifier = `notice-${scheduled.size}`, ...request }: NotificationRequestInput) {
    scheduled.set(identifier, { identifier, ...request });
    return identifier;
  },
  cancelScheduledNotificationAsync: async (identifier: string) => void scheduled.delete(identifier),
};
