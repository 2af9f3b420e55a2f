import type { Translation } from "@/i18n/words";

import type en from "./en";

const ko: Translation<typeof en> = {
  followSystem: "시스템 설정 따르기",
  appearance: "화면 모드",
  appearanceDescription: "Zevivu의 화면 모드를 고르거나 기기 설정을 따르세요.",
  appearanceSaveError: "화면 모드를 저장하지 못했어요. 다시 시도해 주세요.",
  lightMode: "라이트",
  darkMode: "다크",
  languageDescription: "앱 언어를 고르세요. 바로 적용돼요.",
  languageSaveError: "언어를 저장하지 못했어요. 다시 시도해 주세요.",
};

export default ko;
