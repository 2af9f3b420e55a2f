import { useI18n } from "@/i18n/language";
import { useCampaigns } from "@/lib/campaigns/campaigns";
import { useCampaignReadState } from "@/lib/campaigns/marks";
import { liveCampaigns } from "@/lib/campaigns/rules";

import { type AnnouncementTab, announcementTab, isAnnouncementUnread, type PublicAnnouncement } from "./announcement";
import { useAnnouncements } from "./useAnnouncements";

export type InboxItem = { announcement: PublicAnnouncement; unread: boolean };

/** The announcements by tab, and how much is unread of them and of the campaigns. */
export function useInbox() {
  const { items, error, read, reload } = useAnnouncements(useI18n().locale);
  const campaigns = useCampaigns();
  const { isUnread } = useCampaignReadState();
  const live = liveCampaigns(campaigns.data);

  const itemsOf = (tab: AnnouncementTab): InboxItem[] =>
    (items ?? [])
      .filter(({ category }) => announcementTab(category) === tab)
      .map((one) => ({ announcement: one, unread: isAnnouncementUnread(one.id, one.revision, read) }));
  const events = itemsOf("events");
  const updates = itemsOf("updates");
  const unread = {
    events: events.filter((item) => item.unread).length + live.filter(({ id }) => isUnread(id)).length,
    updates: updates.filter((item) => item.unread).length,
  };
  const noCampaigns = campaigns.data !== null && !campaigns.error && campaigns.online && live.length === 0;

  return {
    loaded: items !== null,
    error,
    reload,
    events,
    updates,
    unread,
    unreadInAll: unread.events + unread.updates,
    empty: {
      events: items !== null && events.length === 0 && noCampaigns,
      updates: items !== null && updates.length === 0,
    },
    now: campaigns.now,
  };
}
