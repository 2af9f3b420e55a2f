import type { Translation } from "@/i18n/words";

import type en from "./en";

const zhTW: Translation<typeof en> = {
  meLoginSync: "登入以同步",
  sleepRecords: "睡眠記錄",
  recordsSaved: "已儲存 {{value0}} 筆",
  appVersion: "版本 {{version}}",
};

export default zhTW;
