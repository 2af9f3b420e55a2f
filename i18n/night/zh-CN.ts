import type { Translation } from "@/i18n/words";

import type en from "./en";

const zhCN: Translation<typeof en> = {
  snore: "打鼾",
  cough: "咳嗽",
  talk: "梦话",
  tossing: "翻身",
  noise: "噪音",
  unevenBreath: "呼吸不匀",
  unknownNight: "日期不明的一晚",
  couldNotStopSleepTracking: "无法结束睡眠记录。",
  recoveredAlarmTitle: "上次的睡眠记录中断了",
  recoveredAlarmMessage: "{{value0}} 的起床闹钟还在。要保留还是取消？",
  recoveredAlarmKeep: "保留闹钟",
  recoveredAlarmCancel: "取消闹钟",
};

export default zhCN;
