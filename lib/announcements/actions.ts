import { open } from "@/lib/app/navigation";
import { trackUsageEvent } from "@/lib/usage/usageEvents";
import { openInAppBrowser } from "@/native/inAppBrowser";

import { announcementAction, type PublicAnnouncement } from "./announcement";

export function openAnnouncement({ id, category }: PublicAnnouncement): void {
  void trackUsageEvent({ name: "announcement", action: "opened", category });
  open({ pathname: "/announcements/[id]", params: { id } });
}

export function followAnnouncement({ action, category }: PublicAnnouncement): void {
  const usable = announcementAction(action);
  if (!usable) return;
  void trackUsageEvent({ name: "announcement", action: "pressed", category, action_kind: usable.kind });
  if (usable.kind === "app") open(usable.target);
  else openInAppBrowser(usable.target);
}
