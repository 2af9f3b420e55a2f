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

type Reward = { type: string; amount?: number };

/** What an offer needs to know of the running campaigns. */
export type ClaimableCampaigns = {
  campaigns: readonly {
    id: string;
    status: string;
    rule: { type: string };
    reward: Reward;
    periods: readonly {
      id: string;
      startsAt: string;
      endsAt: string;
      publicAt: string;
      claimDeadline: string;
      revealed: boolean;
      parameters: { targetDigit?: number };
    }[];
  }[];
  participations: readonly {
    id: string;
    campaignId: string;
    periodId: string;
    status: string;
    canClaim: boolean;
    reward?: Reward | null;
  }[];
};

const MAX_AMOUNT = 100_000;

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

function supAmount(reward: Reward | null | undefined): number | null {
  const { type, amount = 0 } = reward ?? { type: "none" };
  return type === "sup" && Number.isSafeInteger(amount) && amount >= 1 && amount <= MAX_AMOUNT ? amount : null;
}

/** Whether `at` lies in the span from `from` up to, not including, `to`. */
function within(at: number, from: string, to: string): boolean {
  return Date.parse(from) <= at && at < Date.parse(to);
}

/** The reward that the night's last digit won, the one whose claim ends first; `skipIds` are not offered. */
export function sleepClaimOffer(
  night: Pick<EndedSleep, "score" | "endedAt">,
  { campaigns, participations }: ClaimableCampaigns,
  now: number,
  skipIds: ReadonlySet<string>,
): SleepClaimOffer | null {
  if (!isRewardable(night)) return null;
  const digit = night.score % 10;
  const endedAt = Date.parse(night.endedAt);
  let best: (SleepClaimOffer & { deadline: number }) | null = null;

  for (const campaign of campaigns) {
    if (campaign.status === "cancelled" || campaign.rule.type !== "sleep_score_last_digit") continue;
    for (const entry of participations) {
      if (entry.campaignId !== campaign.id || skipIds.has(entry.id)) continue;
      if (entry.status !== "claimable" || entry.canClaim !== true) continue;
      const period = campaign.periods.find(({ id }) => id === entry.periodId);
      if (!period?.revealed || period.parameters.targetDigit !== digit) continue;
      if (!within(endedAt, period.startsAt, period.endsAt)) continue;
      if (!within(now, period.publicAt, period.claimDeadline)) continue;
      const amount = supAmount(entry.reward) ?? supAmount(campaign.reward);
      const deadline = Date.parse(period.claimDeadline);
      if (amount !== null && (!best || deadline < best.deadline)) {
        best = { participationId: entry.id, digit, amount, deadline };
      }
    }
  }
  return best && { participationId: best.participationId, digit: best.digit, amount: best.amount };
}
