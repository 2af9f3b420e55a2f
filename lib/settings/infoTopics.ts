import type { TranslationKey } from "@/i18n/translate";

type InfoTopic = { title: TranslationKey; body: TranslationKey };

const INFO_TOPICS = {
  goals: { title: "sleepGoals", body: "aimFor7HoursANightYourBuddy" },
  notifications: { title: "notifications", body: "theWakeAlarmInThisTestIsA" },
  settings: { title: "settings", body: "buddyChallengesAndFullNightDetailsStayOn" },
  help: { title: "helpSupport", body: "zevivuListensOndeviceAudioNeverLeavesYourPhone" },
} satisfies Record<string, InfoTopic>;

/** An unknown topic gets the texts of the settings. */
export function infoTopic(name: string | undefined, signedIn: boolean): InfoTopic {
  const topic = Object.entries(INFO_TOPICS).find(([known]) => known === name)?.[1] ?? INFO_TOPICS.settings;
  // An account keeps its nights on the server, too.
  return signedIn && topic === INFO_TOPICS.settings ? { ...topic, body: "settingsNoteSignedIn" } : topic;
}
