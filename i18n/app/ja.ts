import type { Translation } from "@/i18n/words";

import type en from "./en";

const ja: Translation<typeof en> = {
  challenge: "チャレンジ",
  recipeTabShort: "レシピ",
  me: "マイページ",
  screenUnavailable: "画面を読み込めませんでした",
  screenUnavailableHint: "もう一度試すとアプリに戻れます。",
  appUpdateTitle: "Zevivu を更新しましょう",
  appUpdateBody:
    "このバージョンは古いため、もう使えません。最新版に更新して続けましょう。これまでの夜の記録とデータはそのまま残ります。",
  appUpdateCta: "今すぐ更新",
  androidUpdateTitle: "アップデートがあります",
  androidUpdateMessage: "バージョン {{version}} を利用できます。",
  androidUpdateDownload: "アップデートをダウンロード",
  androidUpdateLater: "あとで",
  androidUpdateDownloadError: "ダウンロードを開けませんでした。もう一度お試しください。",
  widgetStreak: "連続",
  widgetStreakUnit: "日",
  widgetStreakAlive: "連続記録を続けよう！",
  widgetTracking: "睡眠中",
};

export default ja;
