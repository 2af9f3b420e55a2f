import type { Translation } from "@/i18n/words";

import type en from "./en";

const ko: Translation<typeof en> = {
  snore: "코골이",
  cough: "기침",
  talk: "잠꼬대",
  tossing: "뒤척임",
  noise: "소음",
  unevenBreath: "고르지 않은 호흡",
  unknownNight: "날짜를 알 수 없는 밤",
  couldNotStopSleepTracking: "수면 기록을 종료하지 못했습니다.",
  recoveredAlarmTitle: "지난 수면 기록이 중단되었습니다",
  recoveredAlarmMessage: "{{value0}} 기상 알람이 아직 설정되어 있습니다. 그대로 둘까요, 취소할까요?",
  recoveredAlarmKeep: "알람 유지",
  recoveredAlarmCancel: "알람 취소",
};

export default ko;
