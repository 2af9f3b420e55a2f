import type { Translation } from "@/i18n/words";

import type en from "./en";

const ko: Translation<typeof en> = {
  noSavedNightYet: "아직 저장된 밤이 없어요",
  historyRestoring: "계정에서 수면 기록을 복원하는 중이에요…",
  historyRestoreFailed: "수면 기록을 복원하지 못했어요. 기존 기록은 그대로 볼 수 있어요. 다시 시도해 주세요.",
  historyRestorePending: "저장된 수면 기록을 복원하려면 인터넷에 연결해 주세요.",
};

export default ko;
