import type { Translation } from "@/i18n/words";

import type en from "./en";

const ko: Translation<typeof en> = {
  share: "공유",
  home: "홈",
  preview: "미리보기",
};

export default ko;
