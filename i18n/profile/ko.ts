import type { Translation } from "@/i18n/words";

import type en from "./en";

const ko: Translation<typeof en> = {
  meLoginSync: "로그인하고 동기화",
  sleepRecords: "수면 기록",
  recordsSaved: "{{value0}}개 저장됨",
  appVersion: "버전 {{version}}",
};

export default ko;
