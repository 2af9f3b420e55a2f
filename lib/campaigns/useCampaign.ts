import { useIsFocused } from "expo-router";
import { useEffect, useEffectEvent } from "react";

import { useCampaignRefresh, useCampaigns } from "./campaigns";
import { useCampaignReadState } from "./marks";
import { campaignIdValid } from "./rules";

/** One campaign for its own screen: fetched though it may not be listed, and marked read while it shows. */
export function useCampaign(id: string) {
  const focused = useIsFocused();
  const { data, loading, store, token } = useCampaigns();
  const refresh = useCampaignRefresh(focused);
  const { markRead } = useCampaignReadState();
  const valid = campaignIdValid(id);
  const campaign = data?.campaigns.find((one) => one.id === id);
  const seen = focused && campaign !== undefined && campaign.status !== "cancelled";

  useEffect(() => {
    if (valid) store.ensureCampaign(id);
  }, [store, id, valid]);

  const mark = useEffectEvent(() => markRead(id).catch(() => undefined));
  useEffect(() => {
    if (seen) void mark();
  }, [seen, id]);

  const notFound = !valid || (data?.missing.includes(id) ?? false);
  return { campaign, data, loading, notFound, signedIn: token !== undefined, refresh };
}
