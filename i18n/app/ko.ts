import type { Translation } from "@/i18n/words";

import type en from "./en";

const ko: Translation<typeof en> = {
  challenge: "챌린지",
  recipeTabShort: "레시피",
  me: "나",
  screenUnavailable: "화면을 불러오지 못했어요",
  screenUnavailableHint: "다시 시도하면 앱으로 돌아갈 수 있어요.",
  appUpdateTitle: "Zevivu를 업데이트할 때예요",
  appUpdateBody:
    "이 버전은 너무 오래되어 더 이상 쓸 수 없어요. 최신 버전으로 업데이트하고 계속하세요. 수면 기록과 데이터는 그대로 남아 있어요.",
  appUpdateCta: "지금 업데이트",
  androidUpdateTitle: "업데이트가 있어요",
  androidUpdateMessage: "{{version}} 버전이 준비됐어요.",
  androidUpdateDownload: "업데이트 다운로드",
  androidUpdateLater: "나중에",
  androidUpdateDownloadError: "다운로드를 열지 못했어요. 다시 시도해 주세요.",
  widgetStreak: "연속 기록",
  widgetStreakUnit: "일",
  widgetStreakAlive: "연속 기록을 이어 가요!",
  widgetTracking: "자는 중",
};

export default ko;
