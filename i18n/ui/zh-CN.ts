import type { Translation } from "@/i18n/words";

import type en from "./en";

const zhCN: Translation<typeof en> = {
  share: "分享",
  home: "首页",
  preview: "预览",
};

export default zhCN;
