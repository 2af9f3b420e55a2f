import type { Campaign, CampaignParticipation, CampaignPeriod } from "@/lib/campaigns/types";

export const testId = (serial: number) => `00000000-0000-4000-8000-${String(serial).padStart(12, "0")}`;

/** The 4th of March 2026 in Tokyo; its digit is 7, and can be claimed for two more days. */
export function testPeriod(change: Partial<CampaignPeriod> = {}): CampaignPeriod {
  return {
    id: testId(2),
    key: "2026-03-04",
    startsAt: "2026-03-04T00:00+09:00",
    endsAt: "2026-03-05T00:00+09:00",
    publicAt: "2026-03-04T00:00+09:00",
    admissionDeadline: "2026-03-05T06:00+09:00",
    claimDeadline: "2026-03-07T00:00+09:00",
    revealed: true,
    winnerCount: 0,
    parameters: { targetDigit: 7 },
    ...change,
  };
}

export function testCampaign(change: Partial<Campaign> = {}): Campaign {
  const period = testPeriod();
  return {
    id: testId(1),
    slug: "lucky",
    status: "published",
    startsAt: period.startsAt,
    endsAt: period.endsAt,
    timeZone: "Asia/Tokyo",
    reward: { type: "sup", amount: 30 },
    content: { en: { title: "Lucky", description: "" } },
    rule: { type: "sleep_score_last_digit", version: 1, settings: {} },
    periods: [period],
    ...change,
  };
}

export function testEntry(change: Partial<CampaignParticipation> = {}): CampaignParticipation {
  return {
    id: testId(3),
    campaignId: testId(1),
    periodId: testId(2),
    status: "claimable",
    reward: { type: "sup", amount: 30 },
    ledgerId: null,
    claimedAt: null,
    canClaim: true,
    ...change,
  };
}
