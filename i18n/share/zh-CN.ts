import type { Translation } from "@/i18n/words";

import type en from "./en";

const zhCN: Translation<typeof en> = {
  shareCard: "分享",
  saveImage: "保存",
  showMyName: "显示我的名字",
  shareJoin: "加入 Zevivu",
  highlightSavedToPhotos: "已保存到照片",
  shareImagePhotosDenied: "请在设置中允许 Zevivu 添加照片，然后重试。",
  shareImageSaveFailed: "无法保存图片，请重试。",
  shareImageDownloaded: "图片已下载",
  shareCopyText: "复制文字",
  shareSleepMessage: "我昨晚在 Zevivu 得了 {{value0}}/100 分，睡了 {{value1}}。多睡一点，活得更好。",
  shxShareSleepMessage: "我昨晚睡了 {{value0}}，由 Zevivu 记录。",
};

export default zhCN;
