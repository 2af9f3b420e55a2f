import type { Translation } from "@/i18n/words";

import type en from "./en";

const ja: Translation<typeof en> = {
  soundRain: "雨",
  soundOcean: "海の波",
  soundFan: "扇風機",
  soundPink: "ピンクノイズ",
  soundBrown: "ブラウンノイズ",
  rcpxSoundStorm: "大雨",
  rcpxSoundDrizzle: "小雨",
  rcpxSoundBirds: "鳥のさえずり",
  rcpxSoundBowl: "シンギングボウル",
  snxSoundCrickets: "夏の夜",
  snxSoundFire: "暖炉",
  snxSoundHeartbeat: "心音",
  soundStop: "停止",
  soundRemaining: "残り{{value0}}分",
  soundChoose: "音を選ぶ",
  soundPlayLength: "再生時間",
  soundRecordingNote: "睡眠の記録中は再生できません。",
  stxHelpCta: "眠れないときは、ひと息",
  stxHelpTitle: "なかなか眠れませんか？",
  stxHelpSubtitle: "大丈夫。やさしいことから試しましょう。",
  stxNoisePlay: "{{value0}}分再生",
  stxNoiseIdleNote: "{{value0}} · 終わると記録が始まります",
  stxNoiseNightNote: "{{value0}} · 記録はそのまま続きます",
  stxNoiseMarked: "再生中に聞こえた音には印が付きます",
  stxAutoStart: "ホワイトノイズが終わると、自動で記録が始まります",
  stxBreathe: "1分間呼吸する",
  stxBreatheNote: "4秒吸って、6秒吐く",
  stxBreatheTitle: "呼吸 · 1分",
  stxStay: "このまま休む",
  breathingLeft: "残り{{value0}}",
};

export default ja;
