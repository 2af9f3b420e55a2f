import type { Translation } from "@/i18n/words";

import type en from "./en";

const ko: Translation<typeof en> = {
  aiHabitCaffeine: "오후 2시 이후 커피나 차",
  aiHabitScreen: "자기 전 휴대폰 30분 이상",
  aiHabitAlcohol: "저녁의 술",
  aiHabitExercise: "낮의 운동",
  aiHabitStress: "스트레스가 많은 날",
  aiHabitNap: "30분 넘는 낮잠",
  aiHabitLateMeal: "자기 전 3시간 안의 식사",
  aiHabitWarmRoom: "따뜻한 침실",
  aiHabitWater: "자기 전 한 시간에 물 2잔 이상",
  expPhoneAway: "자기 30분 전 휴대폰 내려놓기",
  expPhoneAwayHow: "엎어 두지만 말고 손이 닿지 않는 곳에 두세요.",
  expCaffeineCutoff: "오후 2시 이후 커피·차 안 마시기",
  expCaffeineCutoffHow: "오후에는 물이나 카페인 없는 음료로 바꿔 보세요.",
  expSteadyBedtime: "매일 같은 시간에 자기",
  expSteadyBedtimeHow: "주말에도 계획한 시간에서 15분 이내로요.",
  expBreatheNightly: "매일 밤 5분 호흡하기",
  expBreatheNightlyHow: "자기 전 목록의 호흡 가이드를 이용하세요.",
  expCoolRoom: "시원하고 어두운 침실",
  expCoolRoomHow: "불을 끄고 커튼을 닫고, 방은 평소보다 조금 시원하게요.",
  expNoAlcohol: "저녁에 술 안 마시기",
  expNoAlcoholHow: "일곱 번의 저녁을 술 없이 보내요.",
  aip3TaskLine: "수면 플랜에 추가: {{value0}}",
  aip3TaskBefore: "{{value0}} · 취침 {{value1}}분 전",
  aip3TaskAdded: "✓ 수면 플랜에 있어요",
  aip3TaskFull: "플랜이 가득 찼어요 · 정리하기",
  aip3TaskSaving: "추가하는 중…",
  aip3TaskAdd: "+ 내 수면 플랜에 추가",
  aip3TaskError: "플랜을 바꾸지 못했어요. 다시 시도해 주세요.",
};

export default ko;
