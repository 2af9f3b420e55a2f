import type { Translation } from "@/i18n/words";

import type en from "./en";

const zhTW: Translation<typeof en> = {
  followSystem: "跟隨系統",
  appearance: "外觀",
  appearanceDescription: "選擇 Zevivu 的外觀，或跟隨裝置設定。",
  appearanceSaveError: "外觀沒能儲存，請再試一次。",
  lightMode: "淺色",
  darkMode: "深色",
  languageDescription: "選擇 App 語言，變更會立即生效。",
  languageSaveError: "語言沒能儲存，請再試一次。",
};

export default zhTW;
