import type { Translation } from "@/i18n/words";

import type en from "./en";

const ja: Translation<typeof en> = {
  startSleep: "睡眠を開始",
  you: "あなた",
  signInDetails: "サインイン",
  cancel: "キャンセル",
  tryAgain: "もう一度試す",
  loadingLabel: "読み込み中",
  back: "戻る",
  guestAccount: "ゲスト",
  gotIt: "了解",
  checkInClose: "閉じる",
  homeZevivuAi: "Vorazo ZE",
  sleepScore: "睡眠スコア",
  lastNight: "昨夜",
  reportMinutes: "{{value0}}分",
  durationHoursMinutes: "{{value0}}時間{{value1}}分",
};

export default ja;
