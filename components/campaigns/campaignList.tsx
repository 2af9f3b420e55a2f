import { useIsFocused } from "expo-router";

import { useI18n } from "@/i18n/language";
import { useCampaignRefresh, useCampaigns } from "@/lib/campaigns/campaigns";
import { useCampaignReadState } from "@/lib/campaigns/marks";
import { listedCampaigns } from "@/lib/campaigns/rules";
import { Empty, Loading } from "@/ui/loadState";

import { CampaignCard } from "./campaignCard";
import { CampaignProblem } from "./campaignProblem";

/** Has no container of its own: its cards stand in the host's column. */
export function CampaignList({ showEmpty = true }: { showEmpty?: boolean }) {
  const { t } = useI18n();
  const { data, now, loading, error, online } = useCampaigns();
  const { isUnread } = useCampaignReadState();
  useCampaignRefresh(useIsFocused());
  const listed = data && listedCampaigns(data, now);
  return (
    <>
      <CampaignProblem />
      {loading && !data && <Loading />}
      {showEmpty && online && !error && listed?.length === 0 && <Empty message={t("campaignsEmpty")} />}
      {listed?.map(({ campaign, claimable }) => (
        <CampaignCard
          key={campaign.id}
          campaign={campaign}
          claimable={claimable}
          now={now}
          unread={isUnread(campaign.id)}
        />
      ))}
    </>
  );
}
