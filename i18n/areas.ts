// Written by `npm run words`.
import accountEn from "./account/en";
import accountZhCN from "./account/zh-CN";
import accountZhTW from "./account/zh-TW";
import accountKo from "./account/ko";
import accountJa from "./account/ja";
import analysisEn from "./analysis/en";
import analysisZhCN from "./analysis/zh-CN";
import analysisZhTW from "./analysis/zh-TW";
import analysisKo from "./analysis/ko";
import analysisJa from "./analysis/ja";
import announcementsEn from "./announcements/en";
import announcementsZhCN from "./announcements/zh-CN";
import announcementsZhTW from "./announcements/zh-TW";
import announcementsKo from "./announcements/ko";
import announcementsJa from "./announcements/ja";
import appEn from "./app/en";
import appZhCN from "./app/zh-CN";
import appZhTW from "./app/zh-TW";
import appKo from "./app/ko";
import appJa from "./app/ja";
import battleEn from "./battle/en";
import battleZhCN from "./battle/zh-CN";
import battleZhTW from "./battle/zh-TW";
import battleKo from "./battle/ko";
import battleJa from "./battle/ja";
import campaignsEn from "./campaigns/en";
import campaignsZhCN from "./campaigns/zh-CN";
import campaignsZhTW from "./campaigns/zh-TW";
import campaignsKo from "./campaigns/ko";
import campaignsJa from "./campaigns/ja";
import challengeEn from "./challenge/en";
import challengeZhCN from "./challenge/zh-CN";
import challengeZhTW from "./challenge/zh-TW";
import challengeKo from "./challenge/ko";
import challengeJa from "./challenge/ja";
import commonEn from "./common/en";
import commonZhCN from "./common/zh-CN";
import commonZhTW from "./common/zh-TW";
import commonKo from "./common/ko";
import commonJa from "./common/ja";
import communityEn from "./community/en";
import communityZhCN from "./community/zh-CN";
import communityZhTW from "./community/zh-TW";
import communityKo from "./community/ko";
import communityJa from "./community/ja";
import companionEn from "./companion/en";
import companionZhCN from "./companion/zh-CN";
import companionZhTW from "./companion/zh-TW";
import companionKo from "./companion/ko";
import companionJa from "./companion/ja";
import dormEn from "./dorm/en";
import dormZhCN from "./dorm/zh-CN";
import dormZhTW from "./dorm/zh-TW";
import dormKo from "./dorm/ko";
import dormJa from "./dorm/ja";
import emailEn from "./email/en";
import emailZhCN from "./email/zh-CN";
import emailZhTW from "./email/zh-TW";
import emailKo from "./email/ko";
import emailJa from "./email/ja";
import errorsEn from "./errors/en";
import errorsZhCN from "./errors/zh-CN";
import errorsZhTW from "./errors/zh-TW";
import errorsKo from "./errors/ko";
import errorsJa from "./errors/ja";
import habitsEn from "./habits/en";
import habitsZhCN from "./habits/zh-CN";
import habitsZhTW from "./habits/zh-TW";
import habitsKo from "./habits/ko";
import habitsJa from "./habits/ja";
import healthEn from "./health/en";
import healthZhCN from "./health/zh-CN";
import healthZhTW from "./health/zh-TW";
import healthKo from "./health/ko";
import healthJa from "./health/ja";
import highlightsEn from "./highlights/en";
import highlightsZhCN from "./highlights/zh-CN";
import highlightsZhTW from "./highlights/zh-TW";
import highlightsKo from "./highlights/ko";
import highlightsJa from "./highlights/ja";
import historyEn from "./history/en";
import historyZhCN from "./history/zh-CN";
import historyZhTW from "./history/zh-TW";
import historyKo from "./history/ko";
import historyJa from "./history/ja";
import homeEn from "./home/en";
import homeZhCN from "./home/zh-CN";
import homeZhTW from "./home/zh-TW";
import homeKo from "./home/ko";
import homeJa from "./home/ja";
import insightsEn from "./insights/en";
import insightsZhCN from "./insights/zh-CN";
import insightsZhTW from "./insights/zh-TW";
import insightsKo from "./insights/ko";
import insightsJa from "./insights/ja";
import invitesEn from "./invites/en";
import invitesZhCN from "./invites/zh-CN";
import invitesZhTW from "./invites/zh-TW";
import invitesKo from "./invites/ko";
import invitesJa from "./invites/ja";
import launchEn from "./launch/en";
import launchZhCN from "./launch/zh-CN";
import launchZhTW from "./launch/zh-TW";
import launchKo from "./launch/ko";
import launchJa from "./launch/ja";
import lessonsEn from "./lessons/en";
import lessonsZhCN from "./lessons/zh-CN";
import lessonsZhTW from "./lessons/zh-TW";
import lessonsKo from "./lessons/ko";
import lessonsJa from "./lessons/ja";
import lifeEn from "./life/en";
import lifeZhCN from "./life/zh-CN";
import lifeZhTW from "./life/zh-TW";
import lifeKo from "./life/ko";
import lifeJa from "./life/ja";
import nightEn from "./night/en";
import nightZhCN from "./night/zh-CN";
import nightZhTW from "./night/zh-TW";
import nightKo from "./night/ko";
import nightJa from "./night/ja";
import planEn from "./plan/en";
import planZhCN from "./plan/zh-CN";
import planZhTW from "./plan/zh-TW";
import planKo from "./plan/ko";
import planJa from "./plan/ja";
import profileEn from "./profile/en";
import profileZhCN from "./profile/zh-CN";
import profileZhTW from "./profile/zh-TW";
import profileKo from "./profile/ko";
import profileJa from "./profile/ja";
import recipeEditorEn from "./recipeEditor/en";
import recipeEditorZhCN from "./recipeEditor/zh-CN";
import recipeEditorZhTW from "./recipeEditor/zh-TW";
import recipeEditorKo from "./recipeEditor/ko";
import recipeEditorJa from "./recipeEditor/ja";
import recipesEn from "./recipes/en";
import recipesZhCN from "./recipes/zh-CN";
import recipesZhTW from "./recipes/zh-TW";
import recipesKo from "./recipes/ko";
import recipesJa from "./recipes/ja";
import reviewsEn from "./reviews/en";
import reviewsZhCN from "./reviews/zh-CN";
import reviewsZhTW from "./reviews/zh-TW";
import reviewsKo from "./reviews/ko";
import reviewsJa from "./reviews/ja";
import settingsEn from "./settings/en";
import settingsZhCN from "./settings/zh-CN";
import settingsZhTW from "./settings/zh-TW";
import settingsKo from "./settings/ko";
import settingsJa from "./settings/ja";
import shareEn from "./share/en";
import shareZhCN from "./share/zh-CN";
import shareZhTW from "./share/zh-TW";
import shareKo from "./share/ko";
import shareJa from "./share/ja";
import socialEn from "./social/en";
import socialZhCN from "./social/zh-CN";
import socialZhTW from "./social/zh-TW";
import socialKo from "./social/ko";
import socialJa from "./social/ja";
import soundEn from "./sound/en";
import soundZhCN from "./sound/zh-CN";
import soundZhTW from "./sound/zh-TW";
import soundKo from "./sound/ko";
import soundJa from "./sound/ja";
import summaryEn from "./summary/en";
import summaryZhCN from "./summary/zh-CN";
import summaryZhTW from "./summary/zh-TW";
import summaryKo from "./summary/ko";
import summaryJa from "./summary/ja";
import supEn from "./sup/en";
import supZhCN from "./sup/zh-CN";
import supZhTW from "./sup/zh-TW";
import supKo from "./sup/ko";
import supJa from "./sup/ja";
import uiEn from "./ui/en";
import uiZhCN from "./ui/zh-CN";
import uiZhTW from "./ui/zh-TW";
import uiKo from "./ui/ko";
import uiJa from "./ui/ja";

export const areas = {
  account: { "en": accountEn, "zh-CN": accountZhCN, "zh-TW": accountZhTW, "ko": accountKo, "ja": accountJa },
  analysis: { "en": analysisEn, "zh-CN": analysisZhCN, "zh-TW": analysisZhTW, "ko": analysisKo, "ja": analysisJa },
  announcements: { "en": announcementsEn, "zh-CN": announcementsZhCN, "zh-TW": announcementsZhTW, "ko": announcementsKo, "ja": announcementsJa },
  app: { "en": appEn, "zh-CN": appZhCN, "zh-TW": appZhTW, "ko": appKo, "ja": appJa },
  battle: { "en": battleEn, "zh-CN": battleZhCN, "zh-TW": battleZhTW, "ko": battleKo, "ja": battleJa },
  campaigns: { "en": campaignsEn, "zh-CN": campaignsZhCN, "zh-TW": campaignsZhTW, "ko": campaignsKo, "ja": campaignsJa },
  challenge: { "en": challengeEn, "zh-CN": challengeZhCN, "zh-TW": challengeZhTW, "ko": challengeKo, "ja": challengeJa },
  common: { "en": commonEn, "zh-CN": commonZhCN, "zh-TW": commonZhTW, "ko": commonKo, "ja": commonJa },
  community: { "en": communityEn, "zh-CN": communityZhCN, "zh-TW": communityZhTW, "ko": communityKo, "ja": communityJa },
  companion: { "en": companionEn, "zh-CN": companionZhCN, "zh-TW": companionZhTW, "ko": companionKo, "ja": companionJa },
  dorm: { "en": dormEn, "zh-CN": dormZhCN, "zh-TW": dormZhTW, "ko": dormKo, "ja": dormJa },
  email: { "en": emailEn, "zh-CN": emailZhCN, "zh-TW": emailZhTW, "ko": emailKo, "ja": emailJa },
  errors: { "en": errorsEn, "zh-CN": errorsZhCN, "zh-TW": errorsZhTW, "ko": errorsKo, "ja": errorsJa },
  habits: { "en": habitsEn, "zh-CN": habitsZhCN, "zh-TW": habitsZhTW, "ko": habitsKo, "ja": habitsJa },
  health: { "en": healthEn, "zh-CN": healthZhCN, "zh-TW": healthZhTW, "ko": healthKo, "ja": healthJa },
  highlights: { "en": highlightsEn, "zh-CN": highlightsZhCN, "zh-TW": highlightsZhTW, "ko": highlightsKo, "ja": highlightsJa },
  history: { "en": historyEn, "zh-CN": historyZhCN, "zh-TW": historyZhTW, "ko": historyKo, "ja": historyJa },
  home: { "en": homeEn, "zh-CN": homeZhCN, "zh-TW": homeZhTW, "ko": homeKo, "ja": homeJa },
  insights: { "en": insightsEn, "zh-CN": insightsZhCN, "zh-TW": insightsZhTW, "ko": insightsKo, "ja": insightsJa },
  invites: { "en": invitesEn, "zh-CN": invitesZhCN, "zh-TW": invitesZhTW, "ko": invitesKo, "ja": invitesJa },
  launch: { "en": launchEn, "zh-CN": launchZhCN, "zh-TW": launchZhTW, "ko": launchKo, "ja": launchJa },
  lessons: { "en": lessonsEn, "zh-CN": lessonsZhCN, "zh-TW": lessonsZhTW, "ko": lessonsKo, "ja": lessonsJa },
  life: { "en": lifeEn, "zh-CN": lifeZhCN, "zh-TW": lifeZhTW, "ko": lifeKo, "ja": lifeJa },
  night: { "en": nightEn, "zh-CN": nightZhCN, "zh-TW": nightZhTW, "ko": nightKo, "ja": nightJa },
  plan: { "en": planEn, "zh-CN": planZhCN, "zh-TW": planZhTW, "ko": planKo, "ja": planJa },
  profile: { "en": profileEn, "zh-CN": profileZhCN, "zh-TW": profileZhTW, "ko": profileKo, "ja": profileJa },
  recipeEditor: { "en": recipeEditorEn, "zh-CN": recipeEditorZhCN, "zh-TW": recipeEditorZhTW, "ko": recipeEditorKo, "ja": recipeEditorJa },
  recipes: { "en": recipesEn, "zh-CN": recipesZhCN, "zh-TW": recipesZhTW, "ko": recipesKo, "ja": recipesJa },
  reviews: { "en": reviewsEn, "zh-CN": reviewsZhCN, "zh-TW": reviewsZhTW, "ko": reviewsKo, "ja": reviewsJa },
  settings: { "en": settingsEn, "zh-CN": settingsZhCN, "zh-TW": settingsZhTW, "ko": settingsKo, "ja": settingsJa },
  share: { "en": shareEn, "zh-CN": shareZhCN, "zh-TW": shareZhTW, "ko": shareKo, "ja": shareJa },
  social: { "en": socialEn, "zh-CN": socialZhCN, "zh-TW": socialZhTW, "ko": socialKo, "ja": socialJa },
  sound: { "en": soundEn, "zh-CN": soundZhCN, "zh-TW": soundZhTW, "ko": soundKo, "ja": soundJa },
  summary: { "en": summaryEn, "zh-CN": summaryZhCN, "zh-TW": summaryZhTW, "ko": summaryKo, "ja": summaryJa },
  sup: { "en": supEn, "zh-CN": supZhCN, "zh-TW": supZhTW, "ko": supKo, "ja": supJa },
  ui: { "en": uiEn, "zh-CN": uiZhCN, "zh-TW": uiZhTW, "ko": uiKo, "ja": uiJa },
};
