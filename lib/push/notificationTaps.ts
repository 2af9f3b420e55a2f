import type { NotificationResponse } from "expo-notifications";
import { useEffect, useRef } from "react";

import { goHome, type Href, open, useArrived } from "@/lib/app/navigation";
import * as json from "@/lib/json/readers";
import { loadNotifications } from "@/native/notifications";

/** Begins the identifier of every reminder of the life plan. */
export const LIFE_REMINDER_PREFIX = "zevivu.butler.";

const UUID = /^[0-9a-f]{8}-[0-9a-f]{4}-[1-5][0-9a-f]{3}-[89ab][0-9a-f]{3}-[0-9a-f]{12}$/i;

const TARGETS = new Map([
  ["announcement", "/announcements/[id]"],
  ["campaign", "/campaigns/[id]"],
  ["dorm", "/dorm/[id]"],
] as const);

/** The screens that a tap opens over the home tab. */
function tapTargets({ notification: { request } }: NotificationResponse): Href[] {
  const data = json.fieldsOf(request.content.data);
  const { kind, id } = json.fieldsOf(data.target);
  const routes: Href[] = request.identifier.startsWith(LIFE_REMINDER_PREFIX) ? ["/my-plan"] : [];
  const pathname = data.kind === "push" && [...TARGETS].find(([name]) => name === kind)?.[1];
  if (pathname && typeof id === "string" && UUID.test(id)) routes.push({ pathname, params: { id } });
  return routes;
}

/** Follows taps on notifications, also the one that opened the app, while the person can use the app. */
export function useNotificationHomeNavigation(enabled: boolean): void {
  const arrived = useArrived(enabled);
  const handled = useRef("");

  useEffect(() => {
    if (!arrived) return undefined;
    let stopped = false;
    let remove = () => undefined as void;

    const listen = async () => {
      const notifications = await loadNotifications();
      if (stopped || !notifications) return;
      const follow = (response: NotificationResponse | null) => {
        if (stopped || response?.actionIdentifier !== notifications.DEFAULT_ACTION_IDENTIFIER) return;
        const { request, date } = response.notification;
        // The tap that opened the app comes twice: as the last one and as a new one.
        const key = JSON.stringify([request.identifier, date]);
        if (key === handled.current) return;
        goHome();
        tapTargets(response).forEach(open);
        handled.current = key;
        notifications.clearLastNotificationResponseAsync().catch(() => undefined);
      };
      const subscription = notifications.addNotificationResponseReceivedListener(follow);
      remove = () => subscription.remove();
      follow(await notifications.getLastNotificationResponseAsync());
    };
    // Without the service there are no notifications to tap.
    listen().catch(() => undefined);
    return () => {
      stopped = true;
      remove();
    };
  }, [arrived]);
}
