import type { Translation } from "@/i18n/words";

import type en from "./en";

const zhTW: Translation<typeof en> = {
  lessonDurationTitle: "睡多久才夠？",
  lessonDurationBody:
    "多數成年人需要睡 7 小時以上。一項研究中，連續兩週每晚只睡 6 小時的人，反應和注意力逐日下降，卻只覺得稍微有點睏。光憑感覺，很難知道自己少睡了多少。",
  lessonDurationFact: "身體會習慣每晚只睡 6 小時。",
  lessonDurationKey: "至少 7 小時",
  lessonDurationWhy: "習慣的只是感覺，注意力仍在下降。",
  lessonImmunityTitle: "睡眠與免疫力",
  lessonImmunityBody:
    "研究者測量了 164 名健康成年人一週的睡眠，再替他們滴入感冒病毒。睡不到 6 小時的人，得感冒的可能性約是睡 7 小時以上者的 4 倍。",
  lessonImmunityFact: "睡得少更容易感冒。",
  lessonImmunityKey: "睡眠保護你",
  lessonImmunityWhy: "接觸同樣的病毒，睡得少的人生病的比例高得多。",
  lessonCaffeineTitle: "咖啡因待得很久",
  lessonCaffeineBody:
    "喝下的咖啡因，5 小時後仍有約一半留在體內。一項研究中，睡前 6 小時攝取約 4 杯咖啡的量，實測睡眠少了 1 個多小時。最後一杯請在午後早點喝完。",
  lessonCaffeineFact: "睡前 6 小時喝咖啡不會影響睡眠。",
  lessonCaffeineKey: "午後就別再喝",
  lessonCaffeineWhy: "即使你沒察覺，它仍可能縮短睡眠。",
  lessonAlcoholTitle: "睡前酒的陷阱",
  lessonAlcoholBody:
    "酒精讓人更快入睡，前幾個小時也可能睡得很沉。但隨著酒精代謝，後半夜會變淺、易醒，快速動眼睡眠也會延後。最後一杯和上床之間請隔幾個小時。",
  lessonAlcoholFact: "睡前喝一杯能睡得更好。",
  lessonAlcoholKey: "睡得快，醒得多",
  lessonAlcoholWhy: "入睡是快了，後半夜卻更容易醒。",
  lessonLightTitle: "螢幕與生理時鐘",
  lessonLightBody:
    "夜晚的光會告訴大腦現在還是白天。與讀紙本書相比，睡前用明亮的平板閱讀數小時的人褪黑激素更少、入睡更慢，隔天早晨也更不清醒。睡前一小時請調暗螢幕。",
  lessonLightFact: "夜裡明亮的螢幕會延後生理時鐘。",
  lessonLightKey: "睡前一小時調暗",
  lessonLightWhy: "光會抑制褪黑激素，而它正是身體的入夜訊號。",
  lessonRegularityTitle: "每天同一時間",
  lessonRegularityBody:
    "生理時鐘喜歡規律。一項追蹤學生一個月的研究發現，作息不規律的人睡得一樣久，生理時鐘卻晚了兩個多小時，成績也偏低。週末也請準時起床。",
  lessonRegularityFact: "只要睡夠時間，幾點睡都一樣。",
  lessonRegularityKey: "固定起床時間",
  lessonRegularityWhy: "作息忽早忽晚，生理時鐘就像在調時差。",
  lessonTemperatureTitle: "涼爽的臥室",
  lessonTemperatureBody:
    "入睡時，身體的核心溫度會下降。悶熱的房間會妨礙降溫，讓你更常醒來，深睡和快速動眼睡眠也變少。讓臥室偏涼一些，再用被子調節。",
  lessonTemperatureFact: "臥室太熱會減少深睡。",
  lessonTemperatureKey: "房間涼，被窩暖",
  lessonTemperatureWhy: "身體需要散熱才能睡得深。",
  lessonExerciseTitle: "白天動，夜裡睡",
  lessonExerciseBody:
    "綜合 66 項研究，規律運動的人入睡更快，對睡眠也更滿意。即使只運動一次也略有幫助。不必很累，經常快走就是很好的開始。",
  lessonExerciseFact: "規律運動能提升睡眠品質。",
  lessonExerciseKey: "經常動一動",
  lessonExerciseWhy: "一天的效果不大，養成習慣後會更明顯。",
  lessonNapTitle: "短短的午睡",
  lessonNapBody:
    "沒睡飽的隔天，午後小睡 10 分鐘能立刻提神，效果持續兩個多小時；睡 30 分鐘，醒來反而會先昏沉。午睡要短、要早，晚上才有睡意。",
  lessonNapFact: "小睡 10 分鐘就能提神。",
  lessonNapKey: "要短，要早",
  lessonNapWhy: "短睡在進入深睡前就結束，所以醒來很清醒。",
  lessonDaily: "睡眠小課堂",
  lessonPastTitle: "過往課程",
  lessonClose: "關閉",
  lessonMeta: "第 {{value0}} 課 · 1 分鐘",
  lessonKeyLabel: "重點：{{value0}}",
  lessonSource: "來源：{{value0}}",
  lessonViewSource: "查看來源",
  lessonQuiz: "對還是錯？",
  lessonTrue: "對",
  lessonFalse: "錯",
  lessonRight: "答對了",
  lessonWrongTitle: "不太對",
  lessonAnswerIs: "答案",
  lessonCheckAnswer: "查看答案",
  lessonFinish: "完成課程",
  lessonBackToList: "返回過往課程",
  lessonDoneTitle: "今日課程已完成",
  lessonDoneStreakLabel: "連續學習",
  lessonDoneStreakUnit: "天",
  lessonDoneStreakUnitOne: "天",
  lessonTomorrow: "明天繼續",
  lessonHistory: "過往課程 · 已讀 {{value0}}/{{value1}}",
  lessonHistoryEmpty: "完成的課程會出現在這裡，方便你重溫。",
};

export default zhTW;
