export type CampaignReward = { type: "none" } | { type: "sup"; amount: number };

export type CampaignCopy = { title: string; description: string };

/** One day of a campaign. Instants stay the texts that the server sent. */
export type CampaignPeriod = {
  id: string;
  /** Shown as the day's date. */
  key: string;
  /** A night counts for the day when it ends from `startsAt` up to `endsAt`. */
  startsAt: string;
  endsAt: string;
  /** When the lucky digit becomes public. */
  publicAt: string;
  admissionDeadline: string;
  claimDeadline: string;
  revealed: boolean;
  winnerCount: number;
  parameters: { targetDigit?: number };
};

export type Campaign = {
  id: string;
  slug: string;
  status: "published" | "paused" | "cancelled";
  startsAt: string;
  endsAt: string;
  timeZone: string;
  reward: CampaignReward;
  /** By language. */
  content: Record<string, CampaignCopy>;
  rule: { type: string; version: number; settings: Record<string, unknown> };
  /** Earliest first. */
  periods: CampaignPeriod[];
};

/** The user's entry for one day. */
export type CampaignParticipation = {
  id: string;
  campaignId: string;
  periodId: string;
  status: "pending" | "not_matched" | "claimable" | "claimed" | "completed";
  reward: CampaignReward;
  ledgerId: string | null;
  claimedAt: string | null;
  canClaim: boolean;
  publicAt?: string;
  claimDeadline?: string;
};

export type CampaignData = {
  campaigns: Campaign[];
  participations: CampaignParticipation[];
  /** Ids that were asked for and that the server doesn't know. */
  missing: string[];
};
