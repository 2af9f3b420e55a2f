import type { Translation } from "@/i18n/words";

import type en from "./en";

const zhTW: Translation<typeof en> = {
  coming_profile: "個人資料",
  coming_email: "郵件設定",
  coming_info: "資訊",
  coming_personality: "睡眠人格",
  comingBody: "Zevivu 的這一部分還在製作中。你的每一晚仍會照常記錄與保存。",
};

export default zhTW;
