const en = {
  followSystem: "Follow system",
  appearance: "Appearance",
  appearanceDescription: "Choose a look for Zevivu, or follow your device’s appearance.",
  appearanceSaveError: "Could not save your appearance. Please try again.",
  lightMode: "Light",
  darkMode: "Dark",
  languageDescription: "Choose your app language. Changes apply immediately.",
  languageSaveError: "Could not save your language. Please try again.",
  settings: "Settings",
  privacyPolicy: "Privacy policy",
  experimentalFeatures: "Experimental features",
  sleepGoals: "Sleep goals",
  aimFor7HoursANightYourBuddy:
    "Aim for 7 hours a night. Your buddy will cheer when you hit the goal. Fine-tuning bedtime windows comes later.",
  theWakeAlarmInThisTestIsA: "The wake alarm is a system notification. Silent Mode can hide it.",
  buddyChallengesAndFullNightDetailsStayOn: "Your nights stay on this phone.",
  settingsNoteSignedIn: "Sound stays on this phone. A summary of each night is kept in your account.",
  helpSupport: "Help & support",
  zevivuListensOndeviceAudioNeverLeavesYourPhone:
    "Zevivu analyzes sounds on-device. Audio never leaves your phone. Sleep scores are estimates, not medical measurements. Challenges are free. Please report whether a full night saved and whether the morning score looks believable.",
  pushAllowed: "Allow push notifications",
  pushAllowedHint: "Bedtime reminders, announcements and challenge updates. You can turn off each category anytime.",
  pushChallenge: "Challenge updates",
  pushAnnouncements: "Announcements",
  checkInAutoTitle: "Open morning check-in automatically",
  checkInAutoHint: "When off, open check-in from the card on Home.",
  bedtimeSetupTitle: "Bedtime reminders",
  bedtimeTargetHint: "Choose your target bedtime. Reminders start after you confirm, and you can change this anytime.",
  bedtimeReminderNote:
    "With a saved bedtime plan, you get a reminder as each step starts and one more at bedtime. Without one, at most one reminder a day, 30 minutes before your chosen bedtime. Reminders pause only while sleep tracking is active. Ending tracking restores upcoming reminders.",
} as const;

export default en;
