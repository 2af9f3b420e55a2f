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
};

export default ja;
