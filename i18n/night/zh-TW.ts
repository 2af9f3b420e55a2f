import type { Translation } from "@/i18n/words";

import type en from "./en";

const zhTW: Translation<typeof en> = {
  snore: "打鼾",
  cough: "咳嗽",
  talk: "夢話",
  tossing: "翻身",
  noise: "噪音",
  unevenBreath: "呼吸不勻",
  unknownNight: "日期不明的一晚",
  couldNotStopSleepTracking: "無法結束睡眠記錄。",
  recoveredAlarmTitle: "上次的睡眠記錄中斷了",
  recoveredAlarmMessage: "{{value0}} 的起床鬧鐘還在。要保留還是取消？",
  recoveredAlarmKeep: "保留鬧鐘",
  recoveredAlarmCancel: "取消鬧鐘",
};

export default zhTW;
