import type { Translation } from "@/i18n/words";

import type en from "./en";

const ko: Translation<typeof en> = {
  coming_profile: "프로필",
  coming_email: "이메일 설정",
  coming_info: "정보",
  coming_personality: "수면 성격",
  comingBody: "Zevivu의 이 부분은 아직 만드는 중이에요. 밤 기록은 그대로 남아 있어요.",
};

export default ko;
