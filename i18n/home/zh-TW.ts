import type { Translation } from "@/i18n/words";

import type en from "./en";

const zhTW: Translation<typeof en> = {
  homeGreetingMorning: "早安。",
  homeGreetingAfternoon: "午安。",
  homeGreetingEvening: "晚上好。",
  homeSample: "範例",
  homeRecordFirstNight: "記錄一晚",
  viewReport: "查看報告",
  seeTracking: "查看記錄",
  homeBeforeBreathe: "呼吸 · 5 分鐘",
  homeBreatheHint: "開啟 5 分鐘的呼吸引導。",
  breathingIn: "吸氣",
  breathingHold: "憋氣",
  breathingOut: "吐氣",
  breathingHint: "跟著圓圈：吸氣 4 秒，吐氣 6 秒。隨時可以停下。",
  recipeBreathingRhythm: "吸-憋-吐 {{value0}} 秒 · {{value1}} 分鐘",
  breathingEnd: "完成",
  breathingCountsIn: "再堅持 {{value0}} 秒，就計入今晚",
  breathingCounted: "已計入今晚的計畫 ✓",
};

export default zhTW;
