import type { Translation } from "@/i18n/words";

import type en from "./en";

const ja: Translation<typeof en> = {
  snore: "いびき",
  cough: "咳",
  talk: "寝言",
  tossing: "寝返り",
  noise: "物音",
  unevenBreath: "呼吸の乱れ",
  unknownNight: "日付不明の夜",
  couldNotStopSleepTracking: "睡眠の記録を終了できませんでした。",
  recoveredAlarmTitle: "前回の睡眠記録は途中で中断されました",
  recoveredAlarmMessage: "{{value0}}の起床アラームはまだ設定されています。このまま残しますか？",
  recoveredAlarmKeep: "アラームを残す",
  recoveredAlarmCancel: "アラームを解除",
};

export default ja;
