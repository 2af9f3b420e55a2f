import type { Translation } from "@/i18n/words";

import type en from "./en";

const ja: Translation<typeof en> = {
  homeGreetingMorning: "おはようございます。",
  homeGreetingAfternoon: "こんにちは。",
  homeGreetingEvening: "こんばんは。",
  homeSample: "サンプル",
  homeRecordFirstNight: "記録する",
  viewReport: "レポート",
  seeTracking: "記録中の画面へ",
  homeBeforeBreathe: "呼吸 · 5分",
  homeBreatheHint: "5分間の呼吸ガイドを開きます。",
  breathingIn: "吸って",
  breathingHold: "止めて",
  breathingOut: "吐いて",
  breathingHint: "円に合わせて、4秒吸って6秒吐きます。いつでもやめられます。",
  recipeBreathingRhythm: "吸う・止める・吐く {{value0}}秒 · {{value1}}分",
  breathingEnd: "完了",
  breathingCountsIn: "あと{{value0}}秒で今夜の分になります",
  breathingCounted: "今夜のプランに記録しました ✓",
};

export default ja;
