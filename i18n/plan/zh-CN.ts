import type { Translation } from "@/i18n/words";

import type en from "./en";

const zhCN: Translation<typeof en> = {
  bedtimeUnwindTitle: "该放松一下了",
  bedtimeUnwindBody: "睡前给自己一点放松的时间。",
  bedtimeDimLightsTitle: "把灯光调暗",
  bedtimeDimLightsBody: "夜晚的强光会让人更清醒。快到睡觉时间时，换成柔和一点的光吧。",
  bedtimeTomorrowTitle: "明天的事明天再说",
  bedtimeTomorrowBody: "没做完的几件事可以等到早上。允许自己好好休息。",
  bedtimeRoomTitle: "给睡眠一个好房间",
  bedtimeRoomBody: "安静、昏暗、凉爽舒适的卧室，有助于睡得更好。",
  bedtimeBreatheTitle: "安静的一分钟",
  bedtimeBreatheBody: "放松肩膀，轻松地呼吸几次。不用着急。",
  bedtimeScreensTitle: "让屏幕也休息",
  bedtimeScreensBody: "睡前试着放下屏幕。片刻安静，会让入睡更自然。",
  bedtimeRitualTitle: "你的睡前仪式",
  bedtimeRitualBody: "熟悉又放松的步骤，能帮你做好入睡的准备。",
  bedtimeSteadyTitle: "规律一点点",
  bedtimeSteadyBody: "每天差不多的时间睡、差不多的时间起，有助于稳定作息。",
  bedtimeBookTitle: "读点轻松的",
  bedtimeBookBody: "翻几页让人放松的书，温柔地结束这一天。",
  bedtimeCaffeineTitle: "给明天的小提醒",
  bedtimeCaffeineBody: "咖啡因的影响可能持续好几个小时。明天把最后一杯咖啡提前一点试试。",
  bedtimeComfortableTitle: "舒服地躺好",
  bedtimeComfortableBody: "整理枕头，调暗灯光，找个舒服的姿势。",
  bedtimeMealTitle: "夜宵少吃一点",
  bedtimeMealBody: "临睡前吃得太多可能影响睡眠。可以的话，尽量早点吃。",
  bedtimeNotebookTitle: "写在纸上",
  bedtimeNotebookBody: "如果惦记着明天的事，简单记下来，早上再看。",
  bedtimeDaylightTitle: "晒晒太阳",
  bedtimeDaylightBody: "白天到户外走走、多活动，有助于养成健康的睡眠习惯。",
  bedtimeRestTitle: "给休息留点时间",
  bedtimeRestBody: "睡前留几分钟安静的时光给自己。",
  bedtimeAlcoholTitle: "睡眠小知识",
  bedtimeAlcoholBody: "酒精会打扰睡眠。不喝酒、放松的夜晚，也是收尾一天的好方式。",
};

export default zhCN;
