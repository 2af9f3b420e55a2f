import type { Translation } from "@/i18n/words";

import type en from "./en";

const zhCN: Translation<typeof en> = {
  share: "分享",
  home: "首页",
  preview: "预览",
  rvxStackOpen: "展开全部 {{value0}} 张卡片",
  rvxStackClose: "重新叠起",
  rvxStackOpened: "卡片已展开",
  rvxStackClosed: "卡片已叠起",
  wakeAlarm: "起床闹钟",
  alarmSetTime: "设置时间",
  alarmHour: "时",
  alarmMinute: "分",
  whxAm: "上午",
  whxPm: "下午",
  whxPeriod: "上午或下午",
};

export default zhCN;
