export type NotificationService = typeof import("expo-notifications");

/** Loaded on first use; null where the platform has no notifications. */
export async function loadNotifications(): Promise<NotificationService | null> {
  return import("expo-notifications");
}
