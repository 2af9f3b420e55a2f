import type { Translation } from "@/i18n/words";

import type en from "./en";

const zhTW: Translation<typeof en> = {
  shareCard: "分享",
  saveImage: "儲存",
  showMyName: "顯示我的名字",
  shareJoin: "加入 Zevivu",
  highlightSavedToPhotos: "已儲存到照片",
  shareImagePhotosDenied: "請在設定中允許 Zevivu 加入照片，然後再試一次。",
  shareImageSaveFailed: "無法儲存圖片，請再試一次。",
  shareImageDownloaded: "圖片已下載",
  shareCopyText: "複製文字",
  shareSleepMessage: "我昨晚在 Zevivu 得了 {{value0}}/100 分，睡了 {{value1}}。多睡一點，活得更好。",
  shxShareSleepMessage: "我昨晚睡了 {{value0}}，由 Zevivu 記錄。",
};

export default zhTW;
