import type { Ref } from "react";
import type { View } from "react-native";

import { useI18n } from "@/i18n/language";
import { useInbox } from "@/lib/announcements/useInbox";
import { open } from "@/lib/app/navigation";

import { DotKey } from "./dotKey";

export function BellKey({ ref }: { ref: Ref<View> }) {
  const { t } = useI18n();
  const unread = useInbox().unreadInAll;
  const name = t("notifications");
  return (
    <DotKey
      ref={ref}
      dot={unread > 0}
      icon="bell"
      label={unread > 0 ? `${name}, ${t("announcementsUnread", { value0: unread })}` : name}
      onPress={() => open("/announcements")}
    />
  );
}
