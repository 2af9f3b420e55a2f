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
};

export default ko;
