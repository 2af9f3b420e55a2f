import { testCampaign, testEntry, testPeriod } from "@/testing/testCampaign";

import { sleepClaimOffer } from "./sleepClaimOffer";
import type { Campaign, CampaignParticipation as Entry, CampaignPeriod as Period } from "./types";

const at = (hour: number) => `2025-03-05T${String(hour).padStart(2, "0")}:00:00.000Z`;

const PERIOD: Period = {
  ...testPeriod(),
  id: "today",
  startsAt: at(0),
  endsAt: at(12),
  publicAt: at(13),
  claimDeadline: at(20),
  revealed: true,
  parameters: { targetDigit: 7 },
};
const CAMPAIGN: Campaign = {
  ...testCampaign(),
  id: "lucky",
  status: "published",
  reward: { type: "sup", amount: 50 },
  periods: [PERIOD],
};
const ENTRY: Entry = testEntry({ id: "entry", campaignId: "lucky", periodId: "today", reward: { type: "none" } });

type Change = {
  score?: number;
  endedAt?: string;
  now?: string;
  campaign?: Partial<Campaign>;
  period?: Partial<Period>;
  entry?: Partial<Entry>;
  more?: Entry[];
};

function offer({ score = 87, endedAt = at(7), now = at(14), campaign, period, entry, more = [] }: Change) {
  const later = { ...PERIOD, id: "sooner", claimDeadline: at(19) };
  const campaigns = [{ ...CAMPAIGN, periods: [{ ...PERIOD, ...period }, later], ...campaign }];
  const participations = [{ ...ENTRY, ...entry }, ...more];
  const found = sleepClaimOffer(
    { score, endedAt },
    { campaigns, participations, missing: [] },
    Date.parse(now),
    new Set(["seen"]),
  );
  return found && `${found.participationId} ${found.digit} ${found.amount}`;
}

test.each<[name: string, change: Change, result: string | null]>([
  ["a matching digit", {}, "entry 7 50"],
  ["another digit", { score: 86 }, null],
  ["a full score as a zero", { score: 100, period: { parameters: { targetDigit: 0 } } }, "entry 0 50"],
  ["a night that ended as the period began", { endedAt: at(0) }, "entry 7 50"],
  ["a night that ended as the period did", { endedAt: at(12) }, null],
  ["the first moment of the claim", { now: at(13) }, "entry 7 50"],
  ["its deadline", { now: at(20) }, null],
  ["a digit not revealed yet", { period: { revealed: false } }, null],
  ["a paused campaign", { campaign: { status: "paused" } }, "entry 7 50"],
  ["a cancelled campaign", { campaign: { status: "cancelled" } }, null],
  ["an entry's own reward", { entry: { reward: { type: "sup", amount: 80 } } }, "entry 7 80"],
  ["no reward at all", { campaign: { reward: { type: "none" } } }, null],
  ["an entry offered before", { entry: { id: "seen" } }, null],
  ["an entry whose claim ends sooner", { more: [{ ...ENTRY, id: "next", periodId: "sooner" }] }, "next 7 50"],
  ["entries with one deadline", { more: [{ ...ENTRY, id: "next" }] }, "entry 7 50"],
])("offers for %s what it won", (_name, change, result) => {
  expect(offer(change)).toBe(result);
});
