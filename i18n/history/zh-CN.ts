import type { Translation } from "@/i18n/words";

import type en from "./en";

const zhCN: Translation<typeof en> = {
  noSavedNightYet: "还没有保存的夜晚",
  historyRestoring: "正在从你的账号恢复睡眠记录…",
  historyRestoreFailed: "无法恢复睡眠记录。已有的记录仍可查看，请重试。",
  historyRestorePending: "连接网络后即可恢复已保存的睡眠记录。",
};

export default zhCN;
