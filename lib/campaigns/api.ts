import { AppError, goneAs, isGone } from "@/lib/app/appError";
import { api, type ApiRequest } from "@/lib/http/api";
import * as json from "@/lib/json/readers";

import { parseCampaign, parseCampaignParticipation, readCampaignId } from "./readers";
import { campaignIdValid } from "./rules";
import type { CampaignData, CampaignParticipation } from "./types";

async function request<T>(path: string, options: ApiRequest, read: json.Reader<T>): Promise<T> {
  const reply = json.or(read, undefined)(await api(path, options));
  if (reply === undefined) throw new AppError("networkError");
  return reply;
}

const readPage = json.object({
  participations: json.list(parseCampaignParticipation),
  // A reply that leaves it out may have been cut short.
  nextCursor: (value) => (value === null ? null : readCampaignId(value)),
});

async function loadCampaignParticipations(token: string, signal: AbortSignal): Promise<CampaignParticipation[]> {
  const entries = new Map<string, CampaignParticipation>();
  const used = new Set<string>();
  let query = "";
  for (;;) {
    const page = await request(`/campaigns/me/participations${query}`, { token, signal }, readPage);
    if (signal.aborted) throw new AppError("networkError");
    page.participations.forEach((entry) => entries.set(entry.id, entry));
    if (page.nextCursor === null) return [...entries.values()];
    if (used.has(page.nextCursor)) throw new AppError("networkError");
    used.add(page.nextCursor);
    query = `?before=${encodeURIComponent(page.nextCursor)}`;
  }
}

function isOpen({ status, claimDeadline = "" }: CampaignParticipation): boolean {
  return (status === "pending" || status === "claimable") && Date.parse(claimDeadline) > Date.now();
}

/** The listed campaigns, and after them those that were asked for or in which an entry is still open. */
export async function loadCampaignData(
  token: string | undefined,
  signal: AbortSignal,
  extraIds: readonly string[] = [],
): Promise<CampaignData> {
  const [campaigns, participations] = await Promise.all([
    request("/campaigns", { signal }, json.field("campaigns", json.list(parseCampaign))),
    token ? loadCampaignParticipations(token, signal) : [],
  ]).catch(goneAs("campaignUnavailable"));

  const missing: string[] = [];
  for (const id of new Set([...extraIds, ...participations.filter(isOpen).map(({ campaignId }) => campaignId)])) {
    if (!campaignIdValid(id) || campaigns.some((campaign) => campaign.id === id)) continue;
    try {
      campaigns.push(await request(`/campaigns/${id}`, { signal }, json.field("campaign", parseCampaign)));
    } catch (failure) {
      if (!isGone(failure)) throw failure;
      missing.push(id);
    }
  }
  return { campaigns, participations, missing };
}

export async function claimCampaign(token: string, id: string, signal: AbortSignal): Promise<CampaignParticipation> {
  if (!campaignIdValid(id)) throw new AppError("networkError");
  const readReceipt = json.where(
    json.field("participation", parseCampaignParticipation),
    (entry) => entry.id === id && entry.status === "claimed" && entry.ledgerId !== null,
  );
  return request(`/campaigns/participations/${id}/claim`, { method: "POST", token, signal }, readReceipt);
}
