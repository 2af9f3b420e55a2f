import * as json from "@/lib/json/readers";
import { isTimeZone } from "@/lib/time/dayKeys";

import { campaignIdValid } from "./rules";
import type { Campaign, CampaignParticipation, CampaignPeriod, CampaignReward } from "./types";

const MAX_AMOUNT = 100_000;

export const readCampaignId = json.where(json.string, campaignIdValid);

const readReward: json.Reader<CampaignReward> = json.either(
  json.object({ type: json.oneOf(["none"]) }),
  json.object({ type: json.oneOf(["sup"]), amount: json.between(1, MAX_AMOUNT, json.integer) }),
);

const readPeriodFields = json.object({
  id: readCampaignId,
  key: json.string,
  startsAt: json.instant,
  endsAt: json.instant,
  publicAt: json.instant,
  admissionDeadline: json.instant,
  claimDeadline: json.instant,
  revealed: json.boolean,
  winnerCount: json.optional(json.where(json.count, Number.isSafeInteger), 0),
  parameters: json.fields,
});

const readDraw = json.object<CampaignPeriod["parameters"]>({
  targetDigit: json.omittable(json.between(0, 9, json.integer)),
});

function readPeriod(value: unknown): CampaignPeriod {
  const period = readPeriodFields(value);
  return period.revealed
    ? { ...period, parameters: readDraw(period.parameters) }
    : { ...period, winnerCount: 0, parameters: {} };
}

export const parseCampaign = json.object<Campaign>({
  id: readCampaignId,
  slug: json.string,
  status: json.oneOf(["published", "paused", "cancelled"]),
  startsAt: json.instant,
  endsAt: json.instant,
  timeZone: json.guarded(isTimeZone),
  reward: readReward,
  content: json.record(json.object({ title: json.string, description: json.string })),
  rule: json.object({ type: json.string, version: (value) => Number(value), settings: json.fields }),
  periods: json.map(json.list(readPeriod), (periods) =>
    periods.sort((a, b) => Date.parse(a.startsAt) - Date.parse(b.startsAt)),
  ),
});

export const parseCampaignParticipation = json.map(
  json.object<CampaignParticipation>({
    id: readCampaignId,
    campaignId: readCampaignId,
    periodId: readCampaignId,
    status: json.oneOf(["pending", "not_matched", "claimable", "claimed", "completed"]),
    reward: readReward,
    ledgerId: json.nullable(readCampaignId),
    claimedAt: json.nullable(json.instant),
    canClaim: json.flag,
    publicAt: json.omittable(json.instant),
    claimDeadline: json.omittable(json.instant),
  }),
  (entry): CampaignParticipation => ({ ...entry, canClaim: entry.canClaim && entry.status === "claimable" }),
);
