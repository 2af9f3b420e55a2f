import type { Translation } from "@/i18n/words";

import type en from "./en";

const ja: Translation<typeof en> = {
  followSystem: "システムに合わせる",
  appearance: "外観",
  appearanceDescription: "Zevivuの見た目を選ぶか、デバイスの外観に合わせます。",
  appearanceSaveError: "外観を保存できませんでした。もう一度お試しください。",
  lightMode: "ライト",
  darkMode: "ダーク",
  languageDescription: "アプリの言語を選びます。変更はすぐに反映されます。",
  languageSaveError: "言語を保存できませんでした。もう一度お試しください。",
};

export default ja;
