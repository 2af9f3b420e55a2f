/*
 * Gathers the quest rules from rewardRules and gives quest entries of SUP_REWARDS constant names,
 * so the amounts stay defined in one place.
 */
import { SUP_REWARDS } from "./rewardRules";

export {
  isQualifyingNight,
  QUEST_MASTER_NIGHTS,
  QUEST_ROUTINE_NIGHTS,
  questCalendar,
  questProgress,
} from "./rewardRules";

export const {
  quest_sleep: QUEST_SLEEP_SUP,
  quest_report: QUEST_REPORT_SUP,
  quest_highlight: QUEST_HIGHLIGHT_SUP,
  quest_checkin: QUEST_CHECKIN_SUP,
  quest_plan: QUEST_PLAN_SUP,
  quest_routine: QUEST_ROUTINE_SUP,
  quest_master: QUEST_MASTER_SUP,
} = SUP_REWARDS;
