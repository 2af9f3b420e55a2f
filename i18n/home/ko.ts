import type { Translation } from "@/i18n/words";

import type en from "./en";

const ko: Translation<typeof en> = {
  homeGreetingMorning: "좋은 아침이에요.",
  homeGreetingAfternoon: "좋은 오후예요.",
  homeGreetingEvening: "좋은 저녁이에요.",
  homeSample: "예시",
  homeRecordFirstNight: "기록하기",
  viewReport: "리포트 보기",
  seeTracking: "기록 보기",
  homeBeforeBreathe: "호흡 · 5분",
  homeBreatheHint: "5분 호흡 가이드를 열어요.",
  breathingIn: "들이쉬기",
  breathingHold: "멈추기",
  breathingOut: "내쉬기",
  breathingHint: "원을 따라 4초 들이쉬고 6초 내쉬세요. 언제든 멈춰도 돼요.",
  recipeBreathingRhythm: "들이쉬기-멈추기-내쉬기 {{value0}}초 · {{value1}}분",
  breathingEnd: "완료",
  breathingCountsIn: "{{value0}}초만 더 하면 오늘 밤 기록에 들어가요",
  breathingCounted: "오늘 밤 플랜에 기록했어요 ✓",
};

export default ko;
