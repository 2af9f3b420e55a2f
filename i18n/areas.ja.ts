// Written by `npm run words`.
import account from "./account/ja";
import analysis from "./analysis/ja";
import announcements from "./announcements/ja";
import app from "./app/ja";
import battle from "./battle/ja";
import campaigns from "./campaigns/ja";
import challenge from "./challenge/ja";
import common from "./common/ja";
import community from "./community/ja";
import companion from "./companion/ja";
import dorm from "./dorm/ja";
import email from "./email/ja";
import errors from "./errors/ja";
import habits from "./habits/ja";
import health from "./health/ja";
import highlights from "./highlights/ja";
import history from "./history/ja";
import home from "./home/ja";
import insights from "./insights/ja";
import invites from "./invites/ja";
import launch from "./launch/ja";
import lessons from "./lessons/ja";
import life from "./life/ja";
import night from "./night/ja";
import plan from "./plan/ja";
import profile from "./profile/ja";
import recipeEditor from "./recipeEditor/ja";
import recipes from "./recipes/ja";
import reviews from "./reviews/ja";
import settings from "./settings/ja";
import share from "./share/ja";
import social from "./social/ja";
import sound from "./sound/ja";
import summary from "./summary/ja";
import sup from "./sup/ja";
import ui from "./ui/ja";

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
