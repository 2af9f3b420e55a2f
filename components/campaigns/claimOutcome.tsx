import { StyleSheet } from "react-native";

import { useI18n } from "@/i18n/language";
import { open } from "@/lib/app/navigation";
import { useCampaigns } from "@/lib/campaigns/campaigns";
import { rewardAmount } from "@/lib/campaigns/rules";
import type { Campaign } from "@/lib/campaigns/types";
import { SecondaryButton } from "@/ui/button";
import { Card } from "@/ui/glass";
import { Subheading } from "@/ui/text";

/** What the last claim brought, wherever it was made. */
export function ClaimOutcome({ campaign }: { campaign: Campaign }) {
  const { t } = useI18n();
  const { receipt } = useCampaigns();
  if (receipt?.campaignId !== campaign.id) return null;
  return (
    <Card style={styles.card}>
      <Subheading live>{t("campaignClaimSuccess", { amount: rewardAmount(campaign, receipt) })}</Subheading>
      <SecondaryButton label={t("campaignViewLedger")} onPress={() => open("/sup")} />
    </Card>
  );
}

const styles = StyleSheet.create({ card: { gap: 12 } });
