import type { TranslationKey } from "@/i18n/translate";
import type { SupSource } from "@/lib/challenge/rewardRules";
import { isKeyOf } from "@/lib/json/isKeyOf";
import type { IconName, IconSpec } from "@/ui/appIcon";

export const SUP_COIN: IconSpec = { ios: "dollarsign.circle", iosSelected: "dollarsign.circle.fill", android: "toll" };

type SourceRow = readonly [label: TranslationKey, icon: IconName | IconSpec];

const OTHER: SourceRow = ["supLedgerOther", "sparkles"];

const SOURCE_ROWS = {
  quiz: ["supLedgerQuiz", "personality"],
  share: ["supLedgerShare", "share"],
  invite_quiz: ["inviteRecordQuiz", "invite"],
  invite_app_experience: ["inviteRecordSleep", "invite"],
  invited_app_experience: ["ivxLedgerInvited", "invite"],
  invite_app_link: ["inviteRecordLink", "invite"],
  app_experience: ["supLedgerApp", "night"],
  app_google_login: ["supLedgerLogin", "me"],
  app_link: ["supLedgerApp", "night"],
  telegram_join: ["supLedgerSocial", "crowd"],
  x_follow: ["supLedgerSocial", "crowd"],
  sleep: ["supLedgerSleep", "night"],
  quest_sleep: ["questRecordNight", "night"],
  quest_report: ["questViewReport", "review"],
  quest_highlight: ["questCreateHighlight", "replay"],
  quest_checkin: ["questCheckIn", "check"],
  quest_plan: ["questPlan", "calendar"],
  quest_routine: ["questSleepRoutine", "quests"],
  quest_master: ["questSleepMaster", "quests"],
  challenge_7: ["sleepChallenge", "streak"],
  challenge_14: ["sleepChallenge", "streak"],
  challenge_21: ["sleepChallenge", "streak"],
  adjustment: OTHER,
  campaign_reward: ["campaignLedgerReward", "gift"],
  battle_entry: ["battleLedgerEntry", "battle"],
  battle_refund: ["battleLedgerRefund", "battle"],
  recipe_tip: ["recipeLedgerTip", "gift"],
  recipe_tip_received: ["recipeLedgerTipReceived", "gift"],
  recipe_author_reward: ["recipeLedgerAuthorReward", "sparkles"],
  recipe_pool: ["recipeLedgerPool", "sparkles"],
  shop_purchase: ["supLedgerShop", { ios: "bag", iosSelected: "bag.fill", android: "shopping_bag" }],
  public_profile: ["supLedgerPublic", "crowd"],
  dorm_complete: ["dmxLedger", "dorm"],
  dorm_invite: ["dqstInvite", "dorm"],
  dorm_members: ["dqstMembers", "dorm"],
  dorm_challenge: ["dqstChallenge", "dorm"],
  dorm_champion: ["dqstChampion", "dorm"],
} satisfies Partial<Record<SupSource, SourceRow>>;

export function sourceRow(source: string): SourceRow {
  return isKeyOf(SOURCE_ROWS, source) ? SOURCE_ROWS[source] : OTHER;
}
