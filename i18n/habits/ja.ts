import type { Translation } from "@/i18n/words";

import type en from "./en";

const ja: Translation<typeof en> = {
  aiHabitCaffeine: "午後2時以降のコーヒーやお茶",
  aiHabitScreen: "寝る前のスマホ30分以上",
  aiHabitAlcohol: "夜のお酒",
  aiHabitExercise: "日中の運動",
  aiHabitStress: "ストレスの多い日",
  aiHabitNap: "30分を超える昼寝",
  aiHabitLateMeal: "寝る前3時間以内の食事",
  aiHabitWarmRoom: "暖かい寝室",
  aiHabitWater: "寝る前1時間に2杯以上の水分",
  expPhoneAway: "寝る30分前にスマホを置く",
  expPhoneAwayHow: "伏せるだけでなく、手の届かない場所へ。",
  expCaffeineCutoff: "午後2時以降はコーヒー・お茶なし",
  expCaffeineCutoffHow: "午後は水かノンカフェインの飲み物にしましょう。",
  expSteadyBedtime: "毎晩同じ時刻に寝る",
  expSteadyBedtimeHow: "週末も、予定の前後15分以内に。",
  expBreatheNightly: "毎晩5分の呼吸",
  expBreatheNightlyHow: "寝る前リストの呼吸ガイドを使いましょう。",
  expCoolRoom: "涼しく暗い寝室",
  expCoolRoomHow: "明かりを消し、カーテンを閉め、室温はいつもより少し低めに。",
  expNoAlcohol: "夜はお酒を飲まない",
  expNoAlcoholHow: "7晩、お酒なしで過ごしましょう。",
  aip3TaskLine: "睡眠プランに追加：{{value0}}",
  aip3TaskBefore: "{{value0}} · 就寝{{value1}}分前",
  aip3TaskAdded: "✓ 睡眠プランに追加済み",
  aip3TaskFull: "プランが満杯です · 整理する",
  aip3TaskSaving: "追加中…",
  aip3TaskAdd: "+ 睡眠プランに追加",
  aip3TaskError: "プランを更新できませんでした。もう一度お試しください。",
};

export default ja;
