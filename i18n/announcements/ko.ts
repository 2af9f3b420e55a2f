import type { Translation } from "@/i18n/words";

import type en from "./en";

const ko: Translation<typeof en> = {
  announcements: "공지사항",
  announcementsUnread: "안 읽음 {{value0}}",
  announcementEvents: "이벤트",
  announcementUpdates: "업데이트",
  announcementUpdatesEmpty: "아직 업데이트가 없어요.",
  announcementNew: "새 소식",
  announcementNotFound: "이 공지는 더 이상 볼 수 없어요.",
  annxSubtitle: "이벤트와 새 소식",
  annxImportant: "중요",
  annxStarts: "{{value0}} 시작",
  annxView: "보기",
};

export default ko;
