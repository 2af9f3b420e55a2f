import type { I18n } from "@/i18n/language";
import { shortDate } from "@/i18n/shortDate";

import type { AnnouncementTab } from "./announcement";
import type { AnnouncementCategory } from "./content";
import type { InboxItem } from "./useInbox";

export const TABS = {
  events: { emoji: "🎉", label: "announcementEvents" },
  updates: { emoji: "✨", label: "announcementUpdates" },
} as const;

export const CATEGORY_EMOJI: Record<AnnouncementCategory, string> = {
  general: "📣",
  update: "✨",
  maintenance: "🛠️",
  activity: "🎉",
};

export function tabText(tab: AnnouncementTab, t: I18n["t"]): string {
  return `${TABS[tab].emoji} ${t(TABS[tab].label)}`;
}

export function eventDateText(startAt: string, now: number, { t, formatDate }: I18n): string {
  const date = shortDate(startAt, { formatDate });
  return Date.parse(startAt) > now ? `⏳ ${t("annxStarts", { value0: date })}` : `📅 ${date}`;
}

export function spokenItem({ announcement: { title }, unread }: InboxItem, t: I18n["t"]): string {
  return unread ? `${title}, ${t("announcementNew")}` : title;
}
