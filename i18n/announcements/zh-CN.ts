import type { Translation } from "@/i18n/words";

import type en from "./en";

const zhCN: Translation<typeof en> = {
  announcements: "公告",
  announcementsUnread: "{{value0}} 条未读",
  announcementEvents: "活动",
  announcementUpdates: "产品更新",
  announcementUpdatesEmpty: "暂时没有更新。",
  announcementNew: "新",
  announcementNotFound: "此公告已不可用。",
  annxSubtitle: "活动与新动态",
  annxImportant: "重要",
  annxStarts: "{{value0}}开始",
  annxView: "查看",
};

export default zhCN;
