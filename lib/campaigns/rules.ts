import type { TranslationKey } from "@/i18n/translate";
import { type DayKey, dayStamp } from "@/lib/time/dayKeys";

import type { Campaign, CampaignCopy, CampaignData, CampaignParticipation, CampaignPeriod } from "./types";

export const LUCKY_DIGIT_RULE = "sleep_score_last_digit";

const CAMPAIGN_ID = /^[0-9a-f]{8}(?:-[0-9a-f]{4}){3}-[0-9a-f]{12}$/i;

/** The form of the ids of campaigns, their days, entries and ledger entries. */
export function campaignIdValid(value: unknown): boolean {
  return typeof value === "string" && CAMPAIGN_ID.test(value);
}

export function isBefore(at: number, instant: string): boolean {
  return at < Date.parse(instant);
}

/** Whether `at` lies in the span from `from` up to, not including, `to`. */
export function within(at: number, from: string, to: string): boolean {
  return Date.parse(from) <= at && isBefore(at, to);
}

export function campaignCopy({ content, slug }: Campaign, language: string): CampaignCopy {
  return content[language] ?? content.en ?? Object.values(content)[0] ?? { title: slug, description: "" };
}

export function campaignPhase({ status, startsAt, endsAt, periods }: Campaign, now: number): TranslationKey {
  if (status === "cancelled") return "campaignCancelled";
  if (status === "paused") return "campaignPaused";
  if (isBefore(now, startsAt)) return "campaignScheduled";
  const ends = [endsAt, ...periods.map(({ admissionDeadline }) => admissionDeadline)];
  return ends.some((end) => isBefore(now, end)) ? "campaignActive" : "campaignEnded";
}

export function canClaimCampaign(campaign: Campaign, entry: CampaignParticipation, now: number): boolean {
  if (campaign.status === "cancelled" || entry.status !== "claimable" || !entry.canClaim) return false;
  const period = campaign.periods.find(({ id }) => id === entry.periodId);
  return period !== undefined && period.revealed && within(now, period.publicAt, period.claimDeadline);
}

export function entriesOf(campaign: Campaign, { participations }: CampaignData): CampaignParticipation[] {
  return participations.filter(({ campaignId }) => campaignId === campaign.id);
}

export function claimableEntries(campaign: Campaign, data: CampaignData, now: number): CampaignParticipation[] {
  return entriesOf(campaign, data).filter((entry) => canClaimCampaign(campaign, entry, now));
}

/** In SUP: the entry's own reward, else the campaign's, else 0. */
export function rewardAmount(campaign: Campaign, { reward }: CampaignParticipation): number {
  if (reward.type === "sup") return reward.amount;
  return campaign.reward.type === "sup" ? campaign.reward.amount : 0;
}

/** The date in the campaign's own time zone, wherever the device is. */
export function campaignDay({ timeZone }: Campaign, instant: number): DayKey {
  return dayStamp(instant, timeZone);
}

export type CampaignReminder = { campaign: Campaign; day: DayKey };

export function campaignReminder(campaign: Campaign, now: number): CampaignReminder | null {
  const running = ({ startsAt, endsAt }: Campaign | CampaignPeriod) => within(now, startsAt, endsAt);
  const due = campaign.status === "published" && running(campaign) && campaign.periods.some(running);
  return due ? { campaign, day: campaignDay(campaign, now) } : null;
}

/** The campaigns that run today, or in which a reward waits or may still come. */
export function campaignHomeItems(data: CampaignData, now: number): Campaign[] {
  const awaited = ({ status, claimDeadline = "" }: CampaignParticipation) =>
    status === "pending" && isBefore(now, claimDeadline);
  return liveCampaigns(data).filter(
    (campaign) =>
      campaignReminder(campaign, now) !== null ||
      entriesOf(campaign, data).some((entry) => awaited(entry) || canClaimCampaign(campaign, entry, now)),
  );
}

export function liveCampaigns(data: CampaignData | null): Campaign[] {
  return data?.campaigns.filter(({ status }) => status !== "cancelled") ?? [];
}

/** Those with a reward to claim come first. */
export function listedCampaigns(data: CampaignData, now: number): { campaign: Campaign; claimable: number }[] {
  return liveCampaigns(data)
    .map((campaign) => ({ campaign, claimable: claimableEntries(campaign, data, now).length }))
    .sort((a, b) => Math.sign(b.claimable) - Math.sign(a.claimable));
}

export function participationLabel(
  campaign: Campaign,
  entry: CampaignParticipation | undefined,
  period: CampaignPeriod,
  now: number,
): TranslationKey {
  if (entry?.status === "claimed") return "campaignClaimed";
  if (entry?.status === "completed") return "campaignCompleted";
  if (campaign.status === "cancelled") return "campaignCancelled";
  if (!entry) {
    if (isBefore(now, period.startsAt)) return "campaignScheduled";
    return isBefore(now, period.admissionDeadline) ? "campaignNotEntered" : "campaignNoEntry";
  }
  if (entry.status === "not_matched") return "campaignNotMatched";
  if (!isBefore(now, period.claimDeadline)) return "campaignExpired";
  if (entry.status === "pending") return "campaignScoreLocked";
  return canClaimCampaign(campaign, entry, now) ? "campaignClaimable" : "campaignAwaitingReveal";
}

/** The next instant at which any of these rules gives another answer. */
export function nextCampaignBoundary({ campaigns }: CampaignData, now: number): number | null {
  const ahead = campaigns
    .flatMap(({ startsAt, endsAt, periods }) => [
      startsAt,
      endsAt,
      ...periods.flatMap((day) => [day.startsAt, day.endsAt, day.publicAt, day.admissionDeadline, day.claimDeadline]),
    ])
    .map((instant) => Date.parse(instant))
    .filter((instant) => instant > now);
  return ahead.length > 0 ? ahead.reduce((a, b) => Math.min(a, b)) : null;
}

export type FocusPeriods = Partial<Record<"today" | "next" | "fallback", CampaignPeriod>>;

export function campaignFocusPeriods({ periods }: Campaign, now: number): FocusPeriods {
  const today = periods.find(({ startsAt, endsAt }) => within(now, startsAt, endsAt));
  const upcoming = periods.find(({ startsAt }) => isBefore(now, startsAt));
  const follows = !today || Date.parse(today.endsAt) === Date.parse(upcoming?.startsAt ?? "");
  return { today, next: follows ? upcoming : undefined, fallback: upcoming ?? periods.at(-1) };
}
