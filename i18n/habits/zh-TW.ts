import type { Translation } from "@/i18n/words";

import type en from "./en";

const zhTW: Translation<typeof en> = {
  aiHabitCaffeine: "下午 2 點後喝咖啡或茶",
  aiHabitScreen: "睡前看手機 30 分鐘以上",
  aiHabitAlcohol: "晚上喝酒",
  aiHabitExercise: "白天運動",
  aiHabitStress: "壓力大的日子",
  aiHabitNap: "超過 30 分鐘的午睡",
  aiHabitLateMeal: "睡前 3 小時內吃飯",
  aiHabitWarmRoom: "偏熱的臥室",
  aiHabitWater: "睡前一小時喝 2 杯以上",
};

export default zhTW;
