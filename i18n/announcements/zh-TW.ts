import type { Translation } from "@/i18n/words";

import type en from "./en";

const zhTW: Translation<typeof en> = {
  announcements: "公告",
  announcementsUnread: "{{value0}} 則未讀",
  announcementEvents: "活動",
  announcementUpdates: "產品更新",
  announcementUpdatesEmpty: "目前沒有更新。",
  announcementNew: "新",
  announcementNotFound: "此公告已無法查看。",
  annxSubtitle: "活動與最新消息",
  annxImportant: "重要",
  annxStarts: "{{value0}} 開始",
  annxView: "查看",
};

export default zhTW;
