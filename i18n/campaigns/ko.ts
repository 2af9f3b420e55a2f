import type { Translation } from "@/i18n/words";

import type en from "./en";

const ko: Translation<typeof en> = {
  campaignsTitle: "이벤트",
  campaignsEmpty: "아직 이벤트가 없어요. 곧 다시 확인해 주세요.",
  campaignUnavailable: "아직 이벤트를 이용할 수 없어요. 나중에 다시 시도해 주세요.",
  campaignLoadFailed: "이벤트를 새로고침하지 못했어요. 연결한 뒤 다시 시도해 주세요.",
  campaignScheduled: "곧 시작",
  campaignActive: "진행 중",
  campaignPaused: "일시 중지",
  campaignEnded: "이벤트 종료",
  campaignClaimed: "수령 완료",
  campaignCompleted: "완료",
  campaignNotMatched: "이날은 일치하지 않음",
  campaignScoreLocked: "점수 확정",
  campaignClaimable: "수령 가능",
  campaignNotEntered: "조건에 맞는 수면을 기다리는 중",
  campaignNoEntry: "조건에 맞는 참여 없음",
  campaignRewardsReady: "받을 수 있는 보상 {{count}}개",
  campaignRewardPerDay: "일치한 날마다 {{amount}} SUP",
  campaignDateRange: "{{start}} – {{end}} (종료 시각 제외) · {{zone}}",
  campaignSignIn: "로그인하고 참여하기",
  campaignDailyProgress: "일별 현황",
  campaignToday: "오늘",
  campaignTomorrow: "내일",
  campaignEndDateRule: "수면은 끝난 날 기준으로 집계돼요 · {{zone}}",
  campaignOtherDays: "다른 날",
  campaignHideOtherDays: "다른 날 숨기기",
  campaignLuckyDigit: "행운의 숫자",
  campaignRevealed: "결과 발표됨",
  campaignLockedExplanation: "참여가 저장됐어요. 결과는 발표 전까지 공개되지 않아요.",
  campaignWinnerCount: "당첨자 {{count}}명",
  campaignScheduleDetails: "일정 및 마감",
  campaignEntryWindow: "수면 종료: {{start}} – {{end}} (종료 시각 제외)",
  campaignRevealAt: "결과 발표: {{time}}",
  campaignUploadBefore: "업로드 마감: {{time}}",
  campaignClaimBefore: "수령 마감: {{time}}",
  campaignClaimedAt: "수령: {{time}}",
  campaignClaimReward: "{{amount}} SUP 받기",
  campaignClaiming: "받는 중…",
  campaignClaimSuccess: "보상을 받았어요! +{{amount}} SUP",
  campaignClaimBusy: "다른 보상을 받는 중이에요. 잠시 기다려 주세요.",
  campaignClaimUnconfirmed:
    "수령을 확인하지 못했어요. 다시 시도하기 전에 새로고침해서 SUP 내역을 확인해 주세요. 다시 시도해도 보상이 중복 지급되지 않아요.",
  campaignViewLedger: "SUP 내역 보기",
  campaignRules: "참여 방법",
  campaignSleepRules:
    "마이크로 수면을 기록해 주세요. 반올림한 점수가 {{score}}점 이상이고, {{recording}}분 이상 기록하고 {{sleep}}분 이상 자야 해요. 조건에 맞는 첫 업로드로 그 수면 종료일의 기회가 확정돼요.",
  campaignOtherRules: "위의 이벤트 규칙을 따라 주세요. 참여와 보상은 서버에서 확인해요.",
  campaignTimingRuleEarly:
    "행운의 숫자는 하루가 시작될 때 발표돼요. 조건에 맞는 첫 수면 점수의 끝자리가 일치하면 마감 전에 SUP를 받으세요. 이후의 수면이나 점수 수정으로 참여를 바꿀 수는 없어요.",
  campaignTimingRule:
    "접수가 끝나면 확정된 점수의 끝자리를 행운의 숫자와 맞춰 보세요. 일치한 보상은 마감 전에 직접 받아야 해요. 추가 수면이나 점수 수정으로 확정된 참여를 바꿀 수는 없어요.",
  campaignPlanRule:
    "이 이벤트는 참여하는 밤 이전 7번의 저녁 중 {{value0}}번 이상 취침 플랜을 마쳐야 해요(어젯밤 플랜은 아직 포함되지 않아요). 조건에 못 미친 밤은 그날의 기회를 쓰지 않아요.",
  campaignUploadRule:
    "접수 마감 전에 연결해서 동기화를 마쳐 주세요. 마감 후 업로드된 오프라인 기록은 참여할 수 없어요. 모든 날짜는 이벤트 시간대를 따라요.",
  campaignPauseExplanation: "새 참여가 일시 중지됐어요. 이미 얻은 보상은 원래 기한 안에 받을 수 있어요.",
  campaignDailyIntro:
    "조건에 맞는 첫 수면이 끝난 날 기준으로 집계돼요. 이벤트를 열어 행운의 숫자를 확인하고 일치한 보상을 받으세요.",
  campaignDailyResult: "{{date}} 행운의 숫자: {{digit}}",
  campaignLater: "나중에",
  campaignView: "이벤트 보기",
  campaignWinTitle: "행운의 숫자를 맞혔어요",
  campaignWinBody: "이번 이벤트에서 {{amount}} SUP에 당첨됐어요",
  campaignWinClaim: "받기",
  campaignWinLater: "나중에 받기",
};

export default ko;
