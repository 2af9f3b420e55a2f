import type { Translation } from "@/i18n/words";

import type en from "./en";

const zhTW: Translation<typeof en> = {
  noSavedNightYet: "還沒有儲存的夜晚",
  historyRestoring: "正在從你的帳號還原睡眠記錄…",
  historyRestoreFailed: "無法還原睡眠記錄。現有的記錄仍可查看，請再試一次。",
  historyRestorePending: "連上網路後即可還原已儲存的睡眠記錄。",
};

export default zhTW;
