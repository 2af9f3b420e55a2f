import type { Translation } from "@/i18n/words";

import type en from "./en";

const ko: Translation<typeof en> = {
  startSleep: "수면 시작",
  you: "나",
  signInDetails: "로그인",
  cancel: "취소",
  tryAgain: "다시 시도",
  loadingLabel: "불러오는 중",
  back: "뒤로",
  guestAccount: "게스트",
  gotIt: "확인",
  checkInClose: "닫기",
  homeZevivuAi: "Vorazo ZE",
  sleepScore: "수면 점수",
  lastNight: "어젯밤",
  reportMinutes: "{{value0}}분",
  durationHoursMinutes: "{{value0}}시간 {{value1}}분",
};

export default ko;
