import type { Translation } from "@/i18n/words";

import type en from "./en";

const zhCN: Translation<typeof en> = {
  followSystem: "跟随系统",
  appearance: "外观",
  appearanceDescription: "选择 Zevivu 的外观，或跟随设备设置。",
  appearanceSaveError: "外观没能保存，请再试一次。",
  lightMode: "浅色",
  darkMode: "深色",
  languageDescription: "选择应用语言，更改立即生效。",
  languageSaveError: "语言没能保存，请再试一次。",
};

export default zhCN;
