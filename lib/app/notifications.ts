import { getActiveSleepSession } from "@/lib/night/sleepEngine";
import type { NotificationService } from "@/native/notifications";

const BEDTIME_PREFIX = "zevivu.bedtime.";

let installed = false;

async function isNightRecording(): Promise<boolean> {
  const session = await getActiveSleepSession().catch(() => null);
  return session?.status === "recording";
}

/** Shows notifications while the app is open, too; a call to bed stays silent for someone who sleeps. */
export function ensureNotificationHandler(notifications: NotificationService): void {
  if (installed) return;
  installed = true;
  notifications.setNotificationHandler({
    async handleNotification({ request }) {
      const shown = !request.identifier.startsWith(BEDTIME_PREFIX) || !(await isNightRecording());
      return { shouldShowBanner: shown, shouldShowList: shown, shouldPlaySound: shown, shouldSetBadge: false };
    },
  });
}
