import type { Translation } from "@/i18n/words";

import type en from "./en";

const ja: Translation<typeof en> = {
  share: "共有",
  home: "ホーム",
  preview: "プレビュー",
};

export default ja;
