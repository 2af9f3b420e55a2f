import type { Translation } from "@/i18n/words";

import type en from "./en";

const ko: Translation<typeof en> = {
  rcfxTagArtist: "아티스트",
  rcfxTagEngineer: "엔지니어",
  rcfxTagDesigner: "디자이너",
  rcfxTagStudent: "학생",
  rcfxTagCreator: "크리에이터",
  rcfxTagFounder: "창업가",
  rcfxTagNurseDoctor: "간호사 / 의사",
  rcfxTagParent: "부모",
  rcfxTagGamer: "게이머",
  rcfxTagAthlete: "운동선수",
  rcfxTagBeauty: "피부 관리",
  rcfxTagFocus: "집중력",
  rcfxTagImmunity: "면역력",
  rcfxTagLessCaffeine: "카페인 줄이기",
  rcfxTagEarlyBird: "일찍 일어나기",
  rcfxTagShiftWork: "교대 근무",
  rcfxTagLoseFat: "체지방 감량",
  rcfxTagGainMuscle: "근육 키우기",
};

export default ko;
