import type { Translation } from "@/i18n/words";

import type en from "./en";

const ja: Translation<typeof en> = {
  lessonDurationTitle: "睡眠はどれくらい必要？",
  lessonDurationBody:
    "大人の多くは7時間以上の睡眠が必要です。ある研究では、寝床にいる時間を6時間にして2週間過ごした人は日ごとに反応と注意力が落ちたのに、眠気は少ししか感じませんでした。感覚だけでは睡眠不足に気づきにくいのです。",
  lessonDurationFact: "体は毎晩6時間の睡眠に慣れる。",
  lessonDurationKey: "7時間以上",
  lessonDurationWhy: "感覚は慣れても、注意力は落ち続けます。",
  lessonImmunityTitle: "睡眠と免疫",
  lessonImmunityBody:
    "健康な大人164人の睡眠を1週間測ったあと、風邪のウイルスを点鼻した研究があります。風邪をひくオッズ（ひいた人とひかなかった人の比）は、睡眠が6時間未満の人では7時間を超える人の約4倍でした。",
  lessonImmunityFact: "睡眠が短いと風邪をひきやすくなる。",
  lessonImmunityKey: "睡眠が体を守る",
  lessonImmunityWhy: "同じウイルスでも、睡眠が短い人のほうがずっと多く発症しました。",
  lessonCaffeineTitle: "カフェインは長く残る",
  lessonCaffeineBody:
    "飲んだカフェインの約半分は5時間後も体に残ります。ある研究では、就寝6時間前にコーヒー約4杯分をとると、睡眠が1時間以上短くなりました。最後の一杯は午後の早いうちに。",
  lessonCaffeineFact: "就寝6時間前のコーヒーは睡眠に影響しない。",
  lessonCaffeineKey: "午後の早いうちまで",
  lessonCaffeineWhy: "自覚がなくても、睡眠が短くなることがあります。",
  lessonAlcoholTitle: "寝酒の落とし穴",
  lessonAlcoholBody:
    "お酒は寝つきをよくし、最初の数時間は眠りも深くなります。でも分解が進むと夜の後半は浅く途切れがちになり、レム睡眠の始まりも遅れます。最後の一杯から就寝まで数時間あけましょう。",
  lessonAlcoholFact: "寝る前のお酒でよく眠れる。",
  lessonAlcoholKey: "寝つけても目が覚める",
  lessonAlcoholWhy: "寝つきは早くても、夜の後半に目が覚めやすくなります。",
  lessonLightTitle: "画面の光と体内時計",
  lessonLightBody:
    "夜の光は脳に「まだ昼だ」と伝えます。寝る前に明るいタブレットで数時間読書した人は、紙の本のときよりメラトニンが減り、寝つきが遅く、翌朝もぼんやりしていました。最後の1時間は画面を暗くしましょう。",
  lessonLightFact: "夜の明るい画面は体内時計を遅らせることがある。",
  lessonLightKey: "最後の1時間は暗めに",
  lessonLightWhy: "光は、夜の合図であるメラトニンを抑えます。",
  lessonRegularityTitle: "毎日同じ時間に",
  lessonRegularityBody:
    "体内時計は規則正しさが好きです。英国の成人約6万1千人の研究では、睡眠が規則的な人は、最も不規則な2割の人よりその後の死亡リスクが20〜48%低めでした。因果関係の証明ではありませんが、睡眠時間よりも強い手がかりでした。",
  lessonRegularityFact: "時間さえ足りていれば、いつ寝ても同じだ。",
  lessonRegularityKey: "寝起きの時間を一定に",
  lessonRegularityWhy: "規則正しさは、睡眠時間以上に長生きと関連していました。",
  lessonTemperatureTitle: "涼しい寝室",
  lessonTemperatureBody:
    "眠りに入るとき、体の深部の温度は下がります。蒸し暑い部屋はそれを妨げ、目覚めが増えて、深い睡眠とレム睡眠が減ります。寝室は涼しめにして、寝具で調整しましょう。",
  lessonTemperatureFact: "寝室が暑すぎると深い睡眠が減る。",
  lessonTemperatureKey: "部屋は涼しく、布団は暖かく",
  lessonTemperatureWhy: "深く眠るには、体の熱を逃がす必要があります。",
  lessonExerciseTitle: "夜の運動",
  lessonExerciseBody:
    "運動できるのは仕事のあとだけ？大丈夫です。23件の研究をまとめると、夜の運動は睡眠を損なわず、深い睡眠も少し増えました。ただし、寝る前1時間以内に終わる激しい運動は、眠りを妨げることがあります。",
  lessonExerciseFact: "夜に運動しても、よく眠れる。",
  lessonExerciseKey: "寝る1時間前までに",
  lessonExerciseWhy: "眠りを妨げるおそれがあったのは、寝る直前の激しい運動だけでした。",
  lessonNapTitle: "短い昼寝",
  lessonNapBody:
    "寝不足の翌日、午後に10分昼寝をすると、すぐに頭がさえて効果は2時間以上続きました。30分眠ると、起きた直後はぼんやりしました。夜の眠気を残すため、昼寝は午後の早い時間に短く。",
  lessonNapFact: "10分の昼寝でも頭はすっきりする。",
  lessonNapKey: "短く、早めに",
  lessonNapWhy: "10分ならすぐに効き、長い昼寝のようなだるさもありませんでした。",
  lessonDaily: "睡眠ミニ講座",
  lessonPastTitle: "これまでのレッスン",
  lessonClose: "閉じる",
  lessonMeta: "レッスン {{value0}} · 1分",
  lessonKeyLabel: "ポイント：{{value0}}",
  lessonSource: "出典：{{value0}}",
  lessonViewSource: "出典を見る",
  lessonQuiz: "ホント？ウソ？",
  lessonTrue: "ホント",
  lessonFalse: "ウソ",
  lessonRight: "正解",
  lessonWrongTitle: "おしい",
  lessonAnswerIs: "答え",
  lessonCheckAnswer: "答えを見る",
  lessonFinish: "レッスンを完了",
  lessonBackToList: "これまでのレッスンに戻る",
  lessonDoneTitle: "今日のレッスン完了",
  lessonDoneStreakLabel: "連続学習",
  lessonDoneStreakUnit: "日",
  lessonTomorrow: "続きはまた明日",
  lessonHistory: "これまでのレッスン · {{value0}}/{{value1}} 読了",
  lessonHistoryEmpty: "完了したレッスンはここに並び、いつでも読み返せます。",
};

export default ja;
