import { dayStamp } from "../lib/time/dayKeys";
import { LUCKY_CAMPAIGN_ID } from "../server/seeds/campaigns";

/** What a device has stored once home has nothing more to open by itself that day: no tour, dialog or check-in. */
export function quietHome(identity: string, now: number, lastNightId = ""): Record<string, string> {
  const today = dayStamp(now);
  return {
    "zevivu.home-coach.v1": "done",
    "zevivu.push.v1": JSON.stringify({ bedtimePromptHandled: true, bedtimeSetupPromptHandled: true }),
    "zevivu.home.morning-score": lastNightId,
    [`zevivu.home.habits.v1:${identity}`]: JSON.stringify({
      days: {},
      checkInPrompt: { enabled: true, lastDismissed: today, consecutiveDismissals: 1 },
    }),
    [`zevivu.campaign.reminders.v1.${identity}`]: JSON.stringify({ [LUCKY_CAMPAIGN_ID]: today }),
  };
}
