import type { Translation } from "@/i18n/words";

import type en from "./en";

const zhTW: Translation<typeof en> = {
  bedtimeUnwindTitle: "該放鬆一下了",
  bedtimeUnwindBody: "睡前留一點時間，讓自己慢慢放鬆。",
  bedtimeDimLightsTitle: "把燈光調暗",
  bedtimeDimLightsBody: "晚上的強光會讓人更清醒。快到睡覺時間時，換成柔和一點的光吧。",
  bedtimeTomorrowTitle: "明天的事明天再說",
  bedtimeTomorrowBody: "沒做完的幾件事可以等到早上。允許自己好好休息。",
  bedtimeRoomTitle: "給睡眠一個好房間",
  bedtimeRoomBody: "安靜、昏暗、涼爽舒適的臥室，有助於睡得更好。",
  bedtimeBreatheTitle: "安靜的一分鐘",
  bedtimeBreatheBody: "放鬆肩膀，輕鬆地呼吸幾次。不用急。",
  bedtimeScreensTitle: "讓螢幕也休息",
  bedtimeScreensBody: "睡前試著放下螢幕。片刻的安靜，會讓入睡更自然。",
  bedtimeRitualTitle: "你的睡前儀式",
  bedtimeRitualBody: "熟悉又放鬆的步驟，能幫你做好入睡的準備。",
  bedtimeSteadyTitle: "規律一點點",
  bedtimeSteadyBody: "每天在差不多的時間睡、差不多的時間起床，有助於穩定作息。",
  bedtimeBookTitle: "讀點輕鬆的",
  bedtimeBookBody: "翻幾頁讓人放鬆的書，溫柔地結束這一天。",
  bedtimeCaffeineTitle: "給明天的小提醒",
  bedtimeCaffeineBody: "咖啡因的影響可能持續好幾個小時。明天試著早一點喝最後一杯咖啡。",
  bedtimeComfortableTitle: "舒服地躺好",
  bedtimeComfortableBody: "調整枕頭、調暗燈光，找個舒服的姿勢。",
  bedtimeMealTitle: "宵夜少吃一點",
  bedtimeMealBody: "睡前吃得太飽可能會影響睡眠。可以的話，盡量早點吃。",
  bedtimeNotebookTitle: "寫在紙上",
  bedtimeNotebookBody: "如果心裡掛念著明天的事，簡單記下來，早上再看。",
  bedtimeDaylightTitle: "曬曬太陽",
  bedtimeDaylightBody: "白天到戶外走走、多活動，有助於養成健康的睡眠習慣。",
  bedtimeRestTitle: "留點時間休息",
  bedtimeRestBody: "睡前留幾分鐘安靜的時光給自己。",
  bedtimeAlcoholTitle: "睡眠小知識",
  bedtimeAlcoholBody: "酒精會干擾睡眠。不喝酒、放鬆的夜晚，也是結束一天的好方式。",
};

export default zhTW;
