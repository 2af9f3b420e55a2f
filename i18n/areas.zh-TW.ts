// Written by `npm run words`.
import account from "./account/zh-TW";
import analysis from "./analysis/zh-TW";
import announcements from "./announcements/zh-TW";
import app from "./app/zh-TW";
import battle from "./battle/zh-TW";
import campaigns from "./campaigns/zh-TW";
import challenge from "./challenge/zh-TW";
import common from "./common/zh-TW";
import community from "./community/zh-TW";
import companion from "./companion/zh-TW";
import dorm from "./dorm/zh-TW";
import email from "./email/zh-TW";
import errors from "./errors/zh-TW";
import habits from "./habits/zh-TW";
import health from "./health/zh-TW";
import highlights from "./highlights/zh-TW";
import history from "./history/zh-TW";
import home from "./home/zh-TW";
import insights from "./insights/zh-TW";
import invites from "./invites/zh-TW";
import launch from "./launch/zh-TW";
import lessons from "./lessons/zh-TW";
import life from "./life/zh-TW";
import night from "./night/zh-TW";
import plan from "./plan/zh-TW";
import profile from "./profile/zh-TW";
import recipeEditor from "./recipeEditor/zh-TW";
import recipes from "./recipes/zh-TW";
import reviews from "./reviews/zh-TW";
import settings from "./settings/zh-TW";
import share from "./share/zh-TW";
import social from "./social/zh-TW";
import sound from "./sound/zh-TW";
import summary from "./summary/zh-TW";
import sup from "./sup/zh-TW";
import ui from "./ui/zh-TW";

export const areas = {
  account,
  analysis,
  announcements,
  app,
  battle,
  campaigns,
  challenge,
  common,
  community,
  companion,
  dorm,
  email,
  errors,
  habits,
  health,
  highlights,
  history,
  home,
  insights,
  invites,
  launch,
  lessons,
  life,
  night,
  plan,
  profile,
  recipeEditor,
  recipes,
  reviews,
  settings,
  share,
  social,
  sound,
  summary,
  sup,
  ui,
};
