import type { Translation } from "@/i18n/words";

import type en from "./en";

const zhCN: Translation<typeof en> = {
  skyMorningTitle: "早上好",
  skyMorningLine: "{{value0}} 和你一起醒来了。\n来看看这一晚睡得怎么样。",
  skyDayTitle: "你醒啦",
  skyStillNightTitle: "夜还长着呢",
  skyStillNightLine: "这是到现在为止的睡眠。\n可以的话，再睡一会儿吧。",
  skyNoScore: "时间太短，无法评分",
  timeAsleep: "睡眠时长",
  rpxVsAvgShort: "较平均",
  summaryFullReport: "查看完整报告",
  dataSheetCheckIn: "晨间打卡 · +{{value0}} SUP",
};

export default zhCN;
