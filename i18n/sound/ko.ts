import type { Translation } from "@/i18n/words";

import type en from "./en";

const ko: Translation<typeof en> = {
  soundRain: "비",
  soundOcean: "바다",
  soundFan: "선풍기",
  soundPink: "핑크 노이즈",
  soundBrown: "브라운 노이즈",
  rcpxSoundStorm: "굵은 비",
  rcpxSoundDrizzle: "가랑비",
  rcpxSoundBirds: "새소리",
  rcpxSoundBowl: "싱잉볼",
  snxSoundCrickets: "여름밤",
  snxSoundFire: "벽난로",
  snxSoundHeartbeat: "심장 소리",
  soundStop: "정지",
  soundRemaining: "{{value0}}분 남음",
  soundChoose: "소리 고르기",
  soundPlayLength: "재생 시간",
  soundRecordingNote: "수면을 기록하는 동안에는 재생되지 않아요.",
  stxHelpCta: "잠이 안 오나요? 잠시 쉬어요",
  stxHelpTitle: "잠들기 어려운가요?",
  stxHelpSubtitle: "괜찮아요. 편안한 것부터 해 봐요.",
  stxNoisePlay: "{{value0}}분 재생",
  stxNoiseIdleNote: "{{value0}} · 끝나면 기록이 시작돼요",
  stxNoiseNightNote: "{{value0}} · 기록은 계속돼요",
  stxNoiseMarked: "재생 중에 들린 소리에는 표시가 남아요",
  stxAutoStart: "백색소음이 끝나면 자동으로 기록이 시작돼요",
  stxBreathe: "1분 동안 호흡하기",
  stxBreatheNote: "4초 들이쉬고 6초 내쉬기",
  stxBreatheTitle: "호흡 · 1분",
  stxStay: "계속 쉬기",
  breathingLeft: "{{value0}} 남음",
};

export default ko;
