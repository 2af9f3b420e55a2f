import type { Translation } from "@/i18n/words";

import type en from "./en";

const zhCN: Translation<typeof en> = {
  startSleep: "开始睡眠",
  you: "你",
  signInDetails: "登录",
  cancel: "取消",
  tryAgain: "重试",
  loadingLabel: "加载中",
  back: "返回",
  guestAccount: "访客",
  gotIt: "知道了",
  checkInClose: "关闭",
  homeZevivuAi: "Vorazo ZE",
  sleepScore: "睡眠得分",
  lastNight: "昨晚",
  reportMinutes: "{{value0}} 分钟",
  durationHoursMinutes: "{{value0}}小时{{value1}}分",
};

export default zhCN;
