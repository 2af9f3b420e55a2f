import type { Locale } from "./locale";
import errorsEn from "./errors/en";
import commonEn from "./common/en";
import appEn from "./app/en";
import uiEn from "./ui/en";
import accountEn from "./account/en";
import nightEn from "./night/en";
import soundEn from "./sound/en";
import analysisEn from "./analysis/en";
import companionEn from "./companion/en";
import challengeEn from "./challenge/en";
import habitsEn from "./habits/en";
import planEn from "./plan/en";
import launchEn from "./launch/en";
import summaryEn from "./summary/en";
import homeEn from "./home/en";
import settingsEn from "./settings/en";
import profileEn from "./profile/en";
import historyEn from "./history/en";
import comingEn from "./coming/en";
import errorsJa from "./errors/ja";
import commonJa from "./common/ja";
import appJa from "./app/ja";
import uiJa from "./ui/ja";
import accountJa from "./account/ja";
import nightJa from "./night/ja";
import soundJa from "./sound/ja";
import analysisJa from "./analysis/ja";
import companionJa from "./companion/ja";
import challengeJa from "./challenge/ja";
import habitsJa from "./habits/ja";
import planJa from "./plan/ja";
import launchJa from "./launch/ja";
import summaryJa from "./summary/ja";
import homeJa from "./home/ja";
import settingsJa from "./settings/ja";
import profileJa from "./profile/ja";
import historyJa from "./history/ja";
import comingJa from "./coming/ja";
import errorsKo from "./errors/ko";
import commonKo from "./common/ko";
import appKo from "./app/ko";
import uiKo from "./ui/ko";
import accountKo from "./account/ko";
import nightKo from "./night/ko";
import soundKo from "./sound/ko";
import analysisKo from "./analysis/ko";
import companionKo from "./companion/ko";
import challengeKo from "./challenge/ko";
import habitsKo from "./habits/ko";
import planKo from "./plan/ko";
import launchKo from "./launch/ko";
import summaryKo from "./summary/ko";
import homeKo from "./home/ko";
import settingsKo from "./settings/ko";
import profileKo from "./profile/ko";
import historyKo from "./history/ko";
import comingKo from "./coming/ko";
import errorsZhCN from "./errors/zh-CN";
import commonZhCN from "./common/zh-CN";
import appZhCN from "./app/zh-CN";
import uiZhCN from "./ui/zh-CN";
import accountZhCN from "./account/zh-CN";
import nightZhCN from "./night/zh-CN";
import soundZhCN from "./sound/zh-CN";
import analysisZhCN from "./analysis/zh-CN";
import companionZhCN from "./companion/zh-CN";
import challengeZhCN from "./challenge/zh-CN";
import habitsZhCN from "./habits/zh-CN";
import planZhCN from "./plan/zh-CN";
import launchZhCN from "./launch/zh-CN";
import summaryZhCN from "./summary/zh-CN";
import homeZhCN from "./home/zh-CN";
import settingsZhCN from "./settings/zh-CN";
import profileZhCN from "./profile/zh-CN";
import historyZhCN from "./history/zh-CN";
import comingZhCN from "./coming/zh-CN";
import errorsZhTW from "./errors/zh-TW";
import commonZhTW from "./common/zh-TW";
import appZhTW from "./app/zh-TW";
import uiZhTW from "./ui/zh-TW";
import accountZhTW from "./account/zh-TW";
import nightZhTW from "./night/zh-TW";
import soundZhTW from "./sound/zh-TW";
import analysisZhTW from "./analysis/zh-TW";
import companionZhTW from "./companion/zh-TW";
import challengeZhTW from "./challenge/zh-TW";
import habitsZhTW from "./habits/zh-TW";
import planZhTW from "./plan/zh-TW";
import launchZhTW from "./launch/zh-TW";
import summaryZhTW from "./summary/zh-TW";
import homeZhTW from "./home/zh-TW";
import settingsZhTW from "./settings/zh-TW";
import profileZhTW from "./profile/zh-TW";
import historyZhTW from "./history/zh-TW";
import comingZhTW from "./coming/zh-TW";

/** Every text of the app: one file for each area and language, joined here. */
export const areas = {
  errors: { en: errorsEn, ja: errorsJa, ko: errorsKo, "zh-CN": errorsZhCN, "zh-TW": errorsZhTW },
  common: { en: commonEn, ja: commonJa, ko: commonKo, "zh-CN": commonZhCN, "zh-TW": commonZhTW },
  app: { en: appEn, ja: appJa, ko: appKo, "zh-CN": appZhCN, "zh-TW": appZhTW },
  ui: { en: uiEn, ja: uiJa, ko: uiKo, "zh-CN": uiZhCN, "zh-TW": uiZhTW },
  account: { en: accountEn, ja: accountJa, ko: accountKo, "zh-CN": accountZhCN, "zh-TW": accountZhTW },
  night: { en: nightEn, ja: nightJa, ko: nightKo, "zh-CN": nightZhCN, "zh-TW": nightZhTW },
  sound: { en: soundEn, ja: soundJa, ko: soundKo, "zh-CN": soundZhCN, "zh-TW": soundZhTW },
  analysis: { en: analysisEn, ja: analysisJa, ko: analysisKo, "zh-CN": analysisZhCN, "zh-TW": analysisZhTW },
  companion: { en: companionEn, ja: companionJa, ko: companionKo, "zh-CN": companionZhCN, "zh-TW": companionZhTW },
  challenge: { en: challengeEn, ja: challengeJa, ko: challengeKo, "zh-CN": challengeZhCN, "zh-TW": challengeZhTW },
  habits: { en: habitsEn, ja: habitsJa, ko: habitsKo, "zh-CN": habitsZhCN, "zh-TW": habitsZhTW },
  plan: { en: planEn, ja: planJa, ko: planKo, "zh-CN": planZhCN, "zh-TW": planZhTW },
  launch: { en: launchEn, ja: launchJa, ko: launchKo, "zh-CN": launchZhCN, "zh-TW": launchZhTW },
  summary: { en: summaryEn, ja: summaryJa, ko: summaryKo, "zh-CN": summaryZhCN, "zh-TW": summaryZhTW },
  home: { en: homeEn, ja: homeJa, ko: homeKo, "zh-CN": homeZhCN, "zh-TW": homeZhTW },
  settings: { en: settingsEn, ja: settingsJa, ko: settingsKo, "zh-CN": settingsZhCN, "zh-TW": settingsZhTW },
  profile: { en: profileEn, ja: profileJa, ko: profileKo, "zh-CN": profileZhCN, "zh-TW": profileZhTW },
  history: { en: historyEn, ja: historyJa, ko: historyKo, "zh-CN": historyZhCN, "zh-TW": historyZhTW },
  coming: { en: comingEn, ja: comingJa, ko: comingKo, "zh-CN": comingZhCN, "zh-TW": comingZhTW },
};

type Areas = typeof areas;

export type TranslationKey = { [Area in keyof Areas]: keyof Areas[Area]["en"] }[keyof Areas];

type Table = Readonly<Partial<Record<string, string>>>;

function join(locale: Locale): Table {
  return Object.assign({}, ...Object.values(areas).map((area) => area[locale]));
}

/** A key without a text in one of the other languages shows its English text. */
export const resources: Record<Locale, Table> = {
  en: join("en"),
  "zh-CN": join("zh-CN"),
  "zh-TW": join("zh-TW"),
  ko: join("ko"),
  ja: join("ja"),
};
