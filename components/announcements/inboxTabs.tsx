import { StyleSheet } from "react-native";

import { useI18n } from "@/i18n/language";
import type { AnnouncementTab } from "@/lib/announcements/announcement";
import { TABS, tabText } from "@/lib/announcements/wording";
import { SegmentedTabs } from "@/ui/segmentedTabs";

import { UnreadDot } from "./marks";

const ORDER = ["events", "updates"] as const;

type InboxTabsProps = {
  value: AnnouncementTab;
  onChange: (tab: AnnouncementTab) => void;
  unread: Record<AnnouncementTab, number>;
};

export function InboxTabs({ value, onChange, unread }: InboxTabsProps) {
  const { t } = useI18n();
  const options = ORDER.map((tab) => {
    const name = t(TABS[tab].label);
    const count = unread[tab];
    return {
      value: tab,
      label: tabText(tab, t),
      accessibilityLabel: count > 0 ? `${name}, ${t("announcementsUnread", { value0: count })}` : name,
      badge: count > 0 && <UnreadDot style={styles.dot} />,
    };
  });
  return <SegmentedTabs onChange={onChange} options={options} value={value} />;
}

const styles = StyleSheet.create({ dot: { position: "absolute", top: 3, right: 9 } });
