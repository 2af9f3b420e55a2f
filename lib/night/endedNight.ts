import { claimableEntries, LUCKY_DIGIT_RULE, rewardAmount, within } from "@/lib/campaigns/rules";
import type { CampaignData } from "@/lib/campaigns/types";

import type { SleepSummary } from "./types";

/** The night that was ended last, kept until its reward was offered; gone when the app ends. */
export type EndedSleep = {
  sessionId: string;
  score: number;
  endedAt: string;
  /** When it was remembered, in epoch milliseconds. */
  at: number;
};

export type SleepClaimOffer = {
  /** The campaign entry to claim. */
  participationId: string;
  /** The last digit of the night's score. */
  digit: number;
  /** In SUP. */
  amount: number;
};

let ended: EndedSleep | null = null;
const listeners = new Set<() => void>();

function replace(next: EndedSleep | null): void {
  ended = next;
  listeners.forEach((listener) => listener());
}

function isRewardable({ score, endedAt }: Pick<EndedSleep, "score" | "endedAt">): boolean {
  return Number.isInteger(score) && score >= 0 && score <= 100 && !Number.isNaN(Date.parse(endedAt));
}

export function rememberEndedSleep(night: SleepSummary): void {
  const { captureMode, sessionId, score, endedAt } = night;
  if (captureMode === "microphone" && isRewardable(night)) replace({ sessionId, score, endedAt, at: Date.now() });
}

export function endedSleep(): EndedSleep | null {
  return ended;
}

export function clearEndedSleep(): void {
  if (ended) replace(null);
}

export function subscribeEndedSleep(listener: () => void): () => void {
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
}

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
