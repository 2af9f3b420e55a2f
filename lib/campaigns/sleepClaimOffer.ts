import { type EndedSleep, isRewardable } from "@/lib/night/endedNight";

import { claimableEntries, LUCKY_DIGIT_RULE, rewardAmount, within } from "./rules";
import type { CampaignData } from "./types";

export type SleepClaimOffer = {
  /** The campaign entry to claim. */
  participationId: string;
  /** The last digit of the night's score. */
  digit: number;
  /** In SUP. */
  amount: number;
};

/** The reward that the night's last digit won, the one whose claim ends first; `skipIds` are not offered. */
export function sleepClaimOffer(
  night: Pick<EndedSleep, "score" | "endedAt">,
  data: CampaignData,
  now: number,
  skipIds: ReadonlySet<string>,
): SleepClaimOffer | null {
  if (!isRewardable(night)) return null;
  const digit = night.score % 10;
  const endedAt = Date.parse(night.endedAt);
  let best: (SleepClaimOffer & { deadline: number }) | null = null;

  for (const campaign of data.campaigns) {
    if (campaign.rule.type !== LUCKY_DIGIT_RULE) continue;
    for (const entry of claimableEntries(campaign, data, now)) {
      const period = campaign.periods.find(({ id }) => id === entry.periodId);
      if (skipIds.has(entry.id) || period?.parameters.targetDigit !== digit) continue;
      if (!within(endedAt, period.startsAt, period.endsAt)) continue;
      const amount = rewardAmount(campaign, entry);
      const deadline = Date.parse(period.claimDeadline);
      if (amount > 0 && (!best || deadline < best.deadline)) {
        best = { participationId: entry.id, digit, amount, deadline };
      }
    }
  }
  return best && { participationId: best.participationId, digit: best.digit, amount: best.amount };
}
