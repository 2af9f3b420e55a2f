import type { Translation } from "@/i18n/words";

import type en from "./en";

const zhCN: Translation<typeof en> = {
  challenge: "挑战",
  recipeTabShort: "配方",
  me: "我的",
  screenUnavailable: "这个页面没能加载",
  screenUnavailableHint: "请重试，返回 App。",
  appUpdateTitle: "该更新 Zevivu 了",
  appUpdateBody: "这个版本太旧，无法继续使用。请更新到最新版本：你的睡眠记录和数据都会保留。",
  appUpdateCta: "立即更新",
  androidUpdateTitle: "有新版本",
  androidUpdateMessage: "版本 {{version}} 已准备好。",
  androidUpdateDownload: "下载更新",
  androidUpdateLater: "以后再说",
  androidUpdateDownloadError: "无法打开下载。请重试。",
  widgetStreak: "连续",
  widgetStreakUnit: "天",
  widgetStreakAlive: "把连续记录保持下去！",
  widgetTracking: "睡眠中",
};

export default zhCN;
