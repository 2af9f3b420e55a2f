import type { Translation } from "@/i18n/words";

import type en from "./en";

const ja: Translation<typeof en> = {
  skyMorningTitle: "おはよう",
  skyMorningLine: "{{value0}} も起きましたよ。\nこの夜の眠りはこちらです。",
  skyDayTitle: "お目覚めですね",
  skyStillNightTitle: "まだ夜ですよ",
  skyStillNightLine: "ここまでの眠りです。\n眠れそうなら、もうひと休みを。",
  skyNoScore: "短いためスコアなし",
  timeAsleep: "睡眠時間",
  rpxVsAvgShort: "平均比",
  summaryFullReport: "レポートを見る",
  dataSheetCheckIn: "朝のチェックイン · +{{value0}} SUP",
};

export default ja;
