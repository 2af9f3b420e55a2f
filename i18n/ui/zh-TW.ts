import type { Translation } from "@/i18n/words";

import type en from "./en";

const zhTW: Translation<typeof en> = {
  share: "分享",
  home: "首頁",
  preview: "預覽",
  rvxStackOpen: "展開全部 {{value0}} 張卡片",
  rvxStackClose: "重新疊起",
  rvxStackOpened: "卡片已展開",
  rvxStackClosed: "卡片已疊起",
  wakeAlarm: "起床鬧鐘",
  alarmSetTime: "設定時間",
  alarmHour: "時",
  alarmMinute: "分",
  whxAm: "上午",
  whxPm: "下午",
  whxPeriod: "上午或下午",
};

export default zhTW;
