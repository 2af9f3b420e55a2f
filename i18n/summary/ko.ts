import type { Translation } from "@/i18n/words";

import type en from "./en";

const ko: Translation<typeof en> = {
  skyMorningTitle: "좋은 아침이에요",
  skyMorningLine: "{{value0}}도 함께 일어났어요.\n밤사이 이렇게 잤어요.",
  skyDayTitle: "일어났네요",
  skyStillNightTitle: "아직 밤이에요",
  skyStillNightLine: "지금까지의 잠이에요.\n괜찮다면 조금 더 쉬어요.",
  skyNoScore: "짧아서 점수가 없어요",
  timeAsleep: "수면 시간",
  rpxVsAvgShort: "평균 대비",
  summaryFullReport: "전체 리포트 보기",
  dataSheetCheckIn: "아침 체크인 · +{{value0}} SUP",
};

export default ko;
