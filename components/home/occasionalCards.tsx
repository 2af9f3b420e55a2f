import { StyleSheet, View } from "react-native";

import { CampaignCard } from "@/components/campaigns/campaignCard";
import { WeeklyReviewCard } from "@/components/reviews/reviewCards";
import { useI18n } from "@/i18n/language";
import { useCampaigns } from "@/lib/campaigns/campaigns";
import { useCampaignReadState } from "@/lib/campaigns/marks";
import { campaignHomeItems, claimableEntries } from "@/lib/campaigns/rules";
import type { HomeDay } from "@/lib/home/homeDay";
import { useApp } from "@/lib/night/app";
import { formatHm } from "@/lib/night/nightTimes";
import { weekPreview } from "@/lib/reviews/periods";

const NIGHTS_FOR_A_REVIEW = 3;

export function WeekCard({ day: { today } }: { day: HomeDay }) {
  const { locale } = useI18n();
  const { count, sleepMs } = weekPreview(useApp().mainNights, today);
  if (count < NIGHTS_FOR_A_REVIEW || sleepMs === null) return null;
  return <WeeklyReviewCard average={formatHm(sleepMs, locale).label} nights={count} />;
}

export function FirstCampaignCard() {
  const { data, now } = useCampaigns();
  const { isUnread } = useCampaignReadState();
  const campaign = data && campaignHomeItems(data, now)[0];
  if (!campaign) return null;
  const claimable = claimableEntries(campaign, data, now).length;
  return (
    <View style={styles.wide}>
      <CampaignCard campaign={campaign} claimable={claimable} compact now={now} unread={isUnread(campaign.id)} />
    </View>
  );
}

const styles = StyleSheet.create({ wide: { marginHorizontal: -16 } });
