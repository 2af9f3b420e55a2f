// Written by `npm run words`.
import account from "./account/ko";
import analysis from "./analysis/ko";
import announcements from "./announcements/ko";
import app from "./app/ko";
import battle from "./battle/ko";
import campaigns from "./campaigns/ko";
import challenge from "./challenge/ko";
import common from "./common/ko";
import community from "./community/ko";
import companion from "./companion/ko";
import dorm from "./dorm/ko";
import email from "./email/ko";
import errors from "./errors/ko";
import habits from "./habits/ko";
import health from "./health/ko";
import highlights from "./highlights/ko";
import history from "./history/ko";
import home from "./home/ko";
import insights from "./insights/ko";
import invites from "./invites/ko";
import launch from "./launch/ko";
import lessons from "./lessons/ko";
import life from "./life/ko";
import night from "./night/ko";
import plan from "./plan/ko";
import profile from "./profile/ko";
import recipeEditor from "./recipeEditor/ko";
import recipes from "./recipes/ko";
import reviews from "./reviews/ko";
import settings from "./settings/ko";
import share from "./share/ko";
import social from "./social/ko";
import sound from "./sound/ko";
import summary from "./summary/ko";
import sup from "./sup/ko";
import ui from "./ui/ko";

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
