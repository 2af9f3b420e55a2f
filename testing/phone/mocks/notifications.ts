import type { NotificationChannelInput, NotificationRequestInput } from "expo-notifications";
import { Platform } from "react-native";
import type { Notification, TimestampTrigger } from "react-native-notify-kit";

import { reportFault } from "../faults";

/** A notice plays its sound for this long at most. */
const NOTICE_MS = 30_000;

/** The sounds that the native build holds. */
const SOUNDS = ["alarm.wav"];

type Alarm = { notification: Notification; trigger: TimestampTrigger };

const scheduled = new Map<string, NotificationRequestInput>();
const alarms = new Map<string, Alarm>();
const channels = new Map<string, NotificationChannelInput>();

/** Loud on a phone that is set to silent: Android asks for both marks of an alarm. */
function rings({ notification: { android }, trigger: { timestamp } }: Alarm): boolean {
  const marked = android?.category === "alarm" && channels.get(String(android.channelId))?.audioAttributes?.usage === 4;
  const endsAfter = android?.loopSound ? (android.timeoutAfter ?? Infinity) : NOTICE_MS;
  return marked && timestamp <= Date.now() && Date.now() < timestamp + endsAfter;
}

function sounds({ trigger }: NotificationRequestInput): boolean {
  const at = trigger && typeof trigger === "object" && "date" in trigger ? Number(trigger.date) : NaN;
  return at <= Date.now() && Date.now() < at + NOTICE_MS;
}

/** The system's side of notifications: what the person answers, and what is scheduled, by identifier. */
export const notificationCentre = {
  allowed: true,
  scheduled,
  alarms,
  tap(identifier: string): void {
    const notification = { date: Date.now(), request: { identifier, content: { data: {} } } };
    respond?.({ actionIdentifier: notifications.DEFAULT_ACTION_IDENTIFIER, notification });
  },
  /** Whether the system itself rings an alarm now; on Android, of a silenced phone. */
  rings(): boolean {
    if (!notificationCentre.allowed) return false;
    return Platform.OS === "android" ? [...alarms.values()].some(rings) : [...scheduled.values()].some(sounds);
  },
};

const listen = () => ({ remove() {} });
type Respond = (response: unknown) => void;
let respond: Respond | undefined;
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
  DEFAULT_ACTION_IDENTIFIER: "tap",
  addNotificationResponseReceivedListener(hear: Respond) {
    respond = hear;
    return { remove: () => void (respond = undefined) };
  },
  getLastNotificationResponseAsync: done,
  clearLastNotificationResponseAsync: done,
  setNotificationHandler() {},
  async setNotificationChannelAsync(id: string, channel: NotificationChannelInput) {
    // The library looks for a file of that name in the build, whatever the name is.
    if (channel.sound && !SOUNDS.includes(channel.sound))
      reportFault(`channel "${id}" has no sound "${channel.sound}"`);
    channels.set(id, channel);
    return null;
  },
  deleteNotificationChannelAsync: done,
  dismissNotificationAsync: done,
  getAllScheduledNotificationsAsync: async () => [...scheduled.values()],
  async scheduleNotificationAsync({ identifier = `notice-${scheduled.size}`, ...request }: NotificationRequestInput) {
    scheduled.set(identifier, { identifier, ...request });
    return identifier;
  },
  cancelScheduledNotificationAsync: async (identifier: string) => void scheduled.delete(identifier),
};

/** The native half of the alarm library; its own half checks what it is given. */
export const alarmModule = {
  async createTriggerNotification(notification: Notification, trigger: TimestampTrigger) {
    alarms.set(String(notification.id), { notification, trigger });
  },
  cancelAllNotificationsWithIds: async (ids: string[]) => ids.forEach((id) => alarms.delete(id)),
  addListener() {},
  removeListeners() {},
};
