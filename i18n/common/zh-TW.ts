import type { Translation } from "@/i18n/words";

import type en from "./en";

const zhTW: Translation<typeof en> = {
  startSleep: "開始睡眠",
  you: "你",
  signInDetails: "登入",
  cancel: "取消",
  tryAgain: "再試一次",
  loadingLabel: "載入中",
  back: "返回",
  guestAccount: "訪客",
  gotIt: "知道了",
  checkInClose: "關閉",
  homeZevivuAi: "Vorazo ZE",
  sleepScore: "睡眠分數",
  lastNight: "昨晚",
  reportMinutes: "{{value0}} 分鐘",
  durationHoursMinutes: "{{value0}}小時{{value1}}分",
};

export default zhTW;
