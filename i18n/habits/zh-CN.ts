import type { Translation } from "@/i18n/words";

import type en from "./en";

const zhCN: Translation<typeof en> = {
  aiHabitCaffeine: "下午 2 点后喝咖啡或茶",
  aiHabitScreen: "睡前看手机 30 分钟以上",
  aiHabitAlcohol: "晚上喝酒",
  aiHabitExercise: "白天运动",
  aiHabitStress: "压力大的日子",
  aiHabitNap: "超过 30 分钟的午睡",
  aiHabitLateMeal: "睡前 3 小时内吃饭",
  aiHabitWarmRoom: "偏热的卧室",
  aiHabitWater: "睡前一小时喝 2 杯以上",
};

export default zhCN;
