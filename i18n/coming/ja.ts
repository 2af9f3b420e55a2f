import type { Translation } from "@/i18n/words";

import type en from "./en";

const ja: Translation<typeof en> = {
  coming_profile: "プロフィール",
  coming_email: "メール設定",
  coming_info: "情報",
  coming_personality: "睡眠タイプ",
  comingBody: "Zevivu のこの部分は準備中です。夜の記録はこれまでどおり保存されます。",
};

export default ja;
