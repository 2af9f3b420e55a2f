import type { Translation } from "@/i18n/words";

import type en from "./en";

const ja: Translation<typeof en> = {
  share: "共有",
  home: "ホーム",
  preview: "プレビュー",
  rvxStackOpen: "{{value0}}枚のカードをすべて表示",
  rvxStackClose: "重ねて戻す",
  rvxStackOpened: "カードを広げました",
  rvxStackClosed: "カードを重ねました",
  wakeAlarm: "目覚ましアラーム",
  alarmSetTime: "時刻を設定",
  alarmHour: "時",
  alarmMinute: "分",
  whxAm: "午前",
  whxPm: "午後",
  whxPeriod: "午前または午後",
};

export default ja;
