import type { Translation } from "@/i18n/words";

import type en from "./en";

const ja: Translation<typeof en> = {
  bedtimeUnwindTitle: "そろそろ、ひと息",
  bedtimeUnwindBody: "寝る前に、少しだけくつろぐ時間をとりましょう。",
  bedtimeDimLightsTitle: "明かりを落としましょう",
  bedtimeDimLightsBody: "夜の強い光は、頭を冴えさせることがあります。寝る時間が近づいたら、やわらかい明かりに。",
  bedtimeTomorrowTitle: "明日のことは明日に",
  bedtimeTomorrowBody: "やり残しが少しあっても、朝まで待ってくれます。今夜は休んでいいんです。",
  bedtimeRoomTitle: "眠れる部屋に",
  bedtimeRoomBody: "静かで暗く、ほどよく涼しい寝室は、眠りの助けになります。",
  bedtimeBreatheTitle: "しずかな一分",
  bedtimeBreatheBody: "肩の力を抜いて、ゆったりと何度か呼吸してみましょう。急がなくて大丈夫。",
  bedtimeScreensTitle: "画面もひと休み",
  bedtimeScreensBody: "寝る前は画面を遠ざけてみませんか。少し静かな時間があると、眠りに入りやすくなります。",
  bedtimeRitualTitle: "いつもの夜の習慣",
  bedtimeRitualBody: "慣れた、心地よい流れがあると、体も眠る準備を始めやすくなります。",
  bedtimeSteadyTitle: "少しだけ、規則正しく",
  bedtimeSteadyBody: "寝る時間と起きる時間を毎日だいたいそろえると、眠りのリズムが整いやすくなります。",
  bedtimeBookTitle: "くつろげる本を",
  bedtimeBookBody: "気持ちのやわらぐ本を数ページ。一日をそっと終えるのにぴったりです。",
  bedtimeCaffeineTitle: "明日へのメモ",
  bedtimeCaffeineBody: "カフェインの影響は何時間も続くことがあります。明日は最後のコーヒーを、少し早めに。",
  bedtimeComfortableTitle: "楽な姿勢で",
  bedtimeComfortableBody: "枕を整えて、明かりを落として、いちばん楽な姿勢になりましょう。",
  bedtimeMealTitle: "夜ふけの食事は軽めに",
  bedtimeMealBody: "寝る直前のたっぷりした食事は、眠りを妨げることがあります。できる日は少し早めに。",
  bedtimeNotebookTitle: "紙に預けて",
  bedtimeNotebookBody: "明日のことが気になるなら、短いメモに残して、続きは朝に考えましょう。",
  bedtimeDaylightTitle: "日の光を少し",
  bedtimeDaylightBody: "昼間に外で過ごし、体を動かすことは、健やかな眠りの習慣を支えてくれます。",
  bedtimeRestTitle: "休む時間をつくる",
  bedtimeRestBody: "寝る前の数分を、自分のための静かな時間にしましょう。",
  bedtimeAlcoholTitle: "眠りの豆知識",
  bedtimeAlcoholBody: "お酒は眠りを浅くすることがあります。お酒なしでくつろぐ夜も、よい一日の終わり方です。",
};

export default ja;
