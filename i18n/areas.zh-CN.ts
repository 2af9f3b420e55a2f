// Written by `npm run words`.
import account from "./account/zh-CN";
import analysis from "./analysis/zh-CN";
import announcements from "./announcements/zh-CN";
import app from "./app/zh-CN";
import battle from "./battle/zh-CN";
import campaigns from "./campaigns/zh-CN";
import challenge from "./challenge/zh-CN";
import common from "./common/zh-CN";
import community from "./community/zh-CN";
import companion from "./companion/zh-CN";
import dorm from "./dorm/zh-CN";
import email from "./email/zh-CN";
import errors from "./errors/zh-CN";
import habits from "./habits/zh-CN";
import health from "./health/zh-CN";
import highlights from "./highlights/zh-CN";
import history from "./history/zh-CN";
import home from "./home/zh-CN";
import insights from "./insights/zh-CN";
import invites from "./invites/zh-CN";
import launch from "./launch/zh-CN";
import lessons from "./lessons/zh-CN";
import life from "./life/zh-CN";
import night from "./night/zh-CN";
import plan from "./plan/zh-CN";
import profile from "./profile/zh-CN";
import recipeEditor from "./recipeEditor/zh-CN";
import recipes from "./recipes/zh-CN";
import reviews from "./reviews/zh-CN";
import settings from "./settings/zh-CN";
import share from "./share/zh-CN";
import social from "./social/zh-CN";
import sound from "./sound/zh-CN";
import summary from "./summary/zh-CN";
import sup from "./sup/zh-CN";
import ui from "./ui/zh-CN";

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
