import type { Translation } from "@/i18n/words";

import type en from "./en";

const ja: Translation<typeof en> = {
  meLoginSync: "サインインして同期",
  sleepRecords: "睡眠の記録",
  recordsSaved: "{{value0}}件",
  appVersion: "バージョン {{version}}",
};

export default ja;
