import alarms, { EventType } from "react-native-notify-kit";

import { LATEST_MS } from "@/lib/engine/wakeAlarm";

// The library starts the app's code for every alarm, also while no screen is open. An alarm that came while the phone
// was off rings once it is on again, up to a day late.
alarms.onBackgroundEvent(async ({ type, detail: { notification } }) => {
  const lateMs = Date.now() - Number(notification?.data?.at);
  if (type === EventType.DELIVERED && notification?.id && lateMs > LATEST_MS) {
    await alarms.cancelNotification(notification.id);
  }
});
