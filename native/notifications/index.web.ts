export type { NotificationService } from ".";

/** A browser tab schedules and receives nothing. */
export async function loadNotifications(): Promise<null> {
  return null;
}
