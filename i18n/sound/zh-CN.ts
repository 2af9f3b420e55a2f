import type { Translation } from "@/i18n/words";

import type en from "./en";

const zhCN: Translation<typeof en> = {
  soundRain: "雨声",
  soundOcean: "海浪",
  soundFan: "风扇",
  soundPink: "粉红噪音",
  soundBrown: "棕色噪音",
  rcpxSoundStorm: "大雨",
  rcpxSoundDrizzle: "小雨",
  rcpxSoundBirds: "鸟鸣",
  rcpxSoundBowl: "颂钵",
  snxSoundCrickets: "夏夜",
  snxSoundFire: "壁炉",
  snxSoundHeartbeat: "心跳",
  soundStop: "停止",
  soundRemaining: "剩余 {{value0}} 分钟",
  soundChoose: "选择声音",
  soundPlayLength: "播放时长",
  soundRecordingNote: "记录睡眠时暂停播放。",
  stxHelpCta: "睡不着？放松一下",
  stxHelpTitle: "睡不着吗？",
  stxHelpSubtitle: "没关系，试试轻松的方法。",
  stxNoisePlay: "播放 {{value0}} 分钟",
  stxNoiseIdleNote: "{{value0}} · 播完后开始记录",
  stxNoiseNightNote: "{{value0}} · 记录会继续",
  stxNoiseMarked: "播放期间听到的声音会做标记",
  stxAutoStart: "白噪音结束后自动开始记录",
  stxBreathe: "呼吸 1 分钟",
  stxBreatheNote: "吸气 4 秒，呼气 6 秒",
  stxBreatheTitle: "呼吸 · 1 分钟",
  stxStay: "继续休息",
  breathingLeft: "剩余 {{value0}}",
};

export default zhCN;
