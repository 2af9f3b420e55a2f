import type { Translation } from "@/i18n/words";

import type en from "./en";

const zhCN: Translation<typeof en> = {
  homeGreetingMorning: "早上好。",
  homeGreetingAfternoon: "下午好。",
  homeGreetingEvening: "晚上好。",
  homeSample: "示例",
  homeRecordFirstNight: "记录一晚",
  viewReport: "查看报告",
  seeTracking: "查看记录",
  homeBeforeBreathe: "呼吸 · 5 分钟",
  homeBreatheHint: "打开 5 分钟的呼吸引导。",
  breathingIn: "吸气",
  breathingHold: "屏息",
  breathingOut: "呼气",
  breathingHint: "跟着圆圈：吸气 4 秒，呼气 6 秒。随时可以停下。",
  recipeBreathingRhythm: "吸-屏-呼 {{value0}} 秒 · {{value1}} 分钟",
  breathingEnd: "完成",
  breathingCountsIn: "再坚持 {{value0}} 秒，就计入今晚",
  breathingCounted: "已计入今晚的计划 ✓",
};

export default zhCN;
