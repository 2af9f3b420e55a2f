import type { Translation } from "@/i18n/words";

import type en from "./en";

const zhCN: Translation<typeof en> = {
  meLoginSync: "登录以同步",
  sleepRecords: "睡眠记录",
  recordsSaved: "已保存 {{value0}} 条",
  appVersion: "版本 {{version}}",
};

export default zhCN;
