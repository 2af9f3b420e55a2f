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
  expPhoneAway: "睡前 30 分鐘放下手機",
  expPhoneAwayHow: "放到拿不到的地方，而不只是蓋在一旁。",
  expCaffeineCutoff: "下午 2 點後不喝咖啡和茶",
  expCaffeineCutoffHow: "下午改喝水或不含咖啡因的飲品。",
  expSteadyBedtime: "每晚同一時間上床",
  expSteadyBedtimeHow: "與計畫相差不超過 15 分鐘，週末也一樣。",
  expBreatheNightly: "每晚做 5 分鐘呼吸練習",
  expBreatheNightlyHow: "使用睡前清單裡的呼吸引導。",
  expCoolRoom: "涼爽、昏暗的臥室",
  expCoolRoomHow: "關燈、拉上窗簾，室溫比平時低一點。",
  expNoAlcohol: "晚上不喝酒",
  expNoAlcoholHow: "連續七個晚上不喝酒。",
  aip3TaskLine: "將加入睡眠計畫：{{value0}}",
  aip3TaskBefore: "{{value0}} · 睡前 {{value1}} 分鐘",
  aip3TaskAdded: "✓ 已在睡眠計畫中",
  aip3TaskFull: "計畫已滿 · 去騰出位置",
  aip3TaskSaving: "正在加入…",
  aip3TaskAdd: "+ 加入我的睡眠計畫",
  aip3TaskError: "無法更新計畫，請再試一次。",
};

export default zhTW;
