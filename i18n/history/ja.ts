import type { Translation } from "@/i18n/words";

import type en from "./en";

const ja: Translation<typeof en> = {
  noSavedNightYet: "保存された夜はまだありません",
  historyRestoring: "アカウントから睡眠の記録を復元しています…",
  historyRestoreFailed: "睡眠の記録を復元できませんでした。今ある記録はそのまま見られます。もう一度お試しください。",
  historyRestorePending: "保存された睡眠の記録を復元するには、インターネットに接続してください。",
};

export default ja;
