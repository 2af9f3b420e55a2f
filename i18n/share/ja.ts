import type { Translation } from "@/i18n/words";

import type en from "./en";

const ja: Translation<typeof en> = {
  shareCard: "シェア",
  saveImage: "保存",
  showMyName: "名前を表示",
  shareJoin: "Zevivu をはじめよう",
  highlightSavedToPhotos: "写真に保存しました",
  shareImagePhotosDenied: "設定で Zevivu に写真の追加を許可してから、もう一度お試しください。",
  shareImageSaveFailed: "画像を保存できませんでした。もう一度お試しください。",
  shareImageDownloaded: "画像をダウンロードしました",
  shareCopyText: "テキストをコピー",
  shareSleepMessage:
    "昨夜の Zevivu スコアは {{value0}}/100、睡眠時間は {{value1}} でした。よく眠って、よりよい毎日を。",
  shxShareSleepMessage: "昨夜は {{value0}} 眠りました。Zevivu で記録しています。",
};

export default ja;
