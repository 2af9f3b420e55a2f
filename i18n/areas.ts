// Written by `npm run words`.
import account from "./account/en";
import analysis from "./analysis/en";
import announcements from "./announcements/en";
import app from "./app/en";
import battle from "./battle/en";
import campaigns from "./campaigns/en";
import challenge from "./challenge/en";
import common from "./common/en";
import community from "./community/en";
import companion from "./companion/en";
import dorm from "./dorm/en";
import email from "./email/en";
import errors from "./errors/en";
import habits from "./habits/en";
import health from "./health/en";
import highlights from "./highlights/en";
import history from "./history/en";
import home from "./home/en";
import insights from "./insights/en";
import invites from "./invites/en";
import launch from "./launch/en";
import lessons from "./lessons/en";
import life from "./life/en";
import night from "./night/en";
import plan from "./plan/en";
import profile from "./profile/en";
import recipeEditor from "./recipeEditor/en";
import recipes from "./recipes/en";
import reviews from "./reviews/en";
import settings from "./settings/en";
import share from "./share/en";
import social from "./social/en";
import sound from "./sound/en";
import summary from "./summary/en";
import sup from "./sup/en";
import ui from "./ui/en";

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
