export type { NotificationService } from ".";

/** A browser tab receives no pushes; its own reminders go through `localNotices`. */
export async function loadNotifications(): Promise<null> {
  return null;
}
