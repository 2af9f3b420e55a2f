import { StyleSheet } from "react-native";

import { useI18n } from "@/i18n/language";
import { useCampaigns } from "@/lib/campaigns/campaigns";
import { campaignCopy, campaignPhase } from "@/lib/campaigns/rules";
import type { Campaign } from "@/lib/campaigns/types";
import { campaignTime } from "@/lib/campaigns/wording";
import { Tag } from "@/ui/chip";
import { Card } from "@/ui/glass";
import { Heading, Note, Paragraph } from "@/ui/text";
import { Spacing } from "@/ui/theme";

import { RewardLine } from "./rewardLine";

export function CampaignSummary({ campaign }: { campaign: Campaign }) {
  const { t, locale, formatDate } = useI18n();
  const { now } = useCampaigns();
  const { title, description } = campaignCopy(campaign, locale);
  const start = campaignTime(campaign, campaign.startsAt, formatDate);
  const end = campaignTime(campaign, campaign.endsAt, formatDate);
  return (
    <Card style={styles.card}>
      <Tag label={t(campaignPhase(campaign, now))} style={styles.badge} />
      <Heading>{title}</Heading>
      {description !== "" && (
        <Paragraph muted numberOfLines={2}>
          {description}
        </Paragraph>
      )}
      <Note>{t("campaignDateRange", { start, end, zone: campaign.timeZone })}</Note>
      <RewardLine reward={campaign.reward} />
    </Card>
  );
}

const styles = StyleSheet.create({ card: { gap: Spacing.two }, badge: { alignSelf: "flex-start" } });
