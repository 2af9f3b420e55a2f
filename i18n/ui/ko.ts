import type { Translation } from "@/i18n/words";

import type en from "./en";

const ko: Translation<typeof en> = {
  share: "공유",
  home: "홈",
  preview: "미리보기",
  rvxStackOpen: "카드 {{value0}}장 모두 보기",
  rvxStackClose: "다시 쌓기",
  rvxStackOpened: "카드를 펼쳤어요",
  rvxStackClosed: "카드를 쌓았어요",
  wakeAlarm: "기상 알람",
  alarmSetTime: "시간 설정",
  alarmHour: "시",
  alarmMinute: "분",
  whxAm: "오전",
  whxPm: "오후",
  whxPeriod: "오전 또는 오후",
};

export default ko;
