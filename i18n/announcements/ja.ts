import type { Translation } from "@/i18n/words";

import type en from "./en";

const ja: Translation<typeof en> = {
  announcements: "お知らせ",
  announcementsUnread: "未読{{value0}}件",
  announcementEvents: "イベント",
  announcementUpdates: "アップデート",
  announcementUpdatesEmpty: "アップデートはまだありません。",
  announcementNew: "新着",
  announcementNotFound: "このお知らせは公開を終了しました。",
  annxSubtitle: "イベントと最新情報",
  annxImportant: "重要",
  annxStarts: "{{value0}} 開始",
  annxView: "見る",
};

export default ja;
