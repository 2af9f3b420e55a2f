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
  expPhoneAway: "睡前 30 分钟放下手机",
  expPhoneAwayHow: "放到够不着的地方，而不只是扣在一旁。",
  expCaffeineCutoff: "下午 2 点后不喝咖啡和茶",
  expCaffeineCutoffHow: "下午改喝水或不含咖啡因的饮品。",
  expSteadyBedtime: "每晚同一时间上床",
  expSteadyBedtimeHow: "与计划相差不超过 15 分钟，周末也一样。",
  expBreatheNightly: "每晚做 5 分钟呼吸练习",
  expBreatheNightlyHow: "使用睡前清单里的呼吸引导。",
  expCoolRoom: "凉爽、昏暗的卧室",
  expCoolRoomHow: "关灯、拉上窗帘，室温比平时低一点。",
  expNoAlcohol: "晚上不喝酒",
  expNoAlcoholHow: "连续七个晚上不喝酒。",
  aip3TaskLine: "将加入睡眠计划：{{value0}}",
  aip3TaskBefore: "{{value0}} · 睡前 {{value1}} 分钟",
  aip3TaskAdded: "✓ 已在睡眠计划中",
  aip3TaskFull: "计划已满 · 去腾出位置",
  aip3TaskSaving: "正在添加…",
  aip3TaskAdd: "+ 加入我的睡眠计划",
  aip3TaskError: "无法更新计划，请重试。",
};

export default zhCN;
