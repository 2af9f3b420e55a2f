import type { Translation } from "@/i18n/words";

import type en from "./en";

const zhTW: Translation<typeof en> = {
  share: "分享",
  home: "首頁",
  preview: "預覽",
};

export default zhTW;
