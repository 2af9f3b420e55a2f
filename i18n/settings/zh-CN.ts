import type { Translation } from "@/i18n/words";

import type en from "./en";

const zhCN: Translation<typeof en> = {
  followSystem: "跟随系统",
  appearance: "外观",
  appearanceDescription: "选择 Zevivu 的外观，或跟随设备设置。",
  appearanceSaveError: "外观没能保存，请再试一次。",
  lightMode: "浅色",
  darkMode: "深色",
  languageDescription: "选择 App 语言，更改立即生效。",
  languageSaveError: "语言没能保存，请再试一次。",
  settings: "设置",
  privacyPolicy: "隐私政策",
  experimentalFeatures: "实验功能",
  sleepGoals: "睡眠目标",
  aimFor7HoursANightYourBuddy: "目标是每晚睡 7 小时。达成时伙伴会为你欢呼。就寝时段的微调功能将在之后推出。",
  theWakeAlarmInThisTestIsA: "起床闹钟是一条系统通知，静音模式下可能不会响。",
  buddyChallengesAndFullNightDetailsStayOn: "你的睡眠记录保存在这部手机上。",
  settingsNoteSignedIn: "声音只留在这部手机上，每晚的摘要会保存在你的账号里。",
  helpSupport: "帮助与支持",
  zevivuListensOndeviceAudioNeverLeavesYourPhone:
    "Zevivu 在设备上分析声音，音频绝不会离开你的手机。睡眠得分是估算值，并非医学测量。挑战是免费的。欢迎告诉我们整晚记录是否保存成功，以及早上的得分是否可信。",
  pushAllowed: "允许推送通知",
  pushAllowedHint: "就寝提醒、公告和挑战动态。每一类都可以随时关闭。",
  pushChallenge: "挑战动态",
  pushAnnouncements: "公告",
  checkInAutoTitle: "自动打开晨间打卡",
  checkInAutoHint: "关闭后，可从首页的卡片进入打卡。",
  bedtimeSetupTitle: "就寝提醒设置",
  bedtimeTargetHint: "选择你的目标就寝时间。确认后开始提醒，可随时更改。",
  bedtimeReminderNote:
    "保存睡前计划后，每个步骤开始时和就寝时都会提醒你。没有计划时，每天最多提醒一次，在所选就寝时间前 30 分钟。提醒只在记录睡眠期间暂停，结束记录后即会恢复。",
};

export default zhCN;
